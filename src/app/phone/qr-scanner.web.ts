import { WebPlugin } from '@capacitor/core';
import { readCode } from './code-reader';
import type { QrScannerPlugin } from './qr-scanner';

/** How long (in ms) the browser has for other things between two looks at the picture. */
const REST = 150;

/** The camera of a browser. */
export class QrScannerWeb extends WebPlugin implements QrScannerPlugin {
  private readonly video = Object.assign(document.createElement('video'), { muted: true, playsInline: true });
  /** Counts the times that the camera was shown or hidden. */
  private turn = 0;
  /** Stands for the latest camera that was asked for, until the camera is hidden. */
  private latest?: object;

  constructor() {
    super();
    this.video.style.cssText = 'position:absolute;inset:0;z-index:-1;width:100%;height:100%;object-fit:cover';
  }

  async prepare(): Promise<{ authorized: boolean }> {
    try {
      await this.open('environment');
      return { authorized: true };
    } catch (error) {
      if (error instanceof DOMException && error.name === 'NotAllowedError') return { authorized: false };
      throw error;
    }
  }

  async show(): Promise<void> {
    this.turn++;
    document.body.prepend(this.video);
    await this.video.play();
  }

  async hide(): Promise<void> {
    this.turn++;
    this.close();
    this.video.remove();
  }

  async scan(): Promise<{ text?: string }> {
    const { turn } = this;
    while (turn === this.turn) {
      const text = this.video.videoWidth ? await readCode(this.video) : undefined;
      if (text && turn === this.turn) return { text };
      await new Promise((done) => setTimeout(done, REST));
    }
    return {};
  }

  async useLight({ on }: { on: boolean }): Promise<void> {
    // The types don't know the lamp yet.
    const lamp = { torch: on } as MediaTrackConstraintSet;
    await this.track?.applyConstraints({ advanced: [lamp] });
  }

  async useCamera({ front }: { front: boolean }): Promise<void> {
    if (await this.open(front ? 'user' : 'environment')) await this.video.play();
  }

  private get track(): MediaStreamTrack | undefined {
    return (this.video.srcObject as MediaStream | null)?.getVideoTracks()[0];
  }

  /** False when it has been hidden or exchanged for another one meanwhile. */
  private async open(facingMode: 'user' | 'environment'): Promise<boolean> {
    // Many phones have one camera open at a time.
    this.close();
    const asked = (this.latest = {});
    const size = { width: { ideal: 1280 }, height: { ideal: 720 } };
    const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode, ...size } });
    const isWanted = asked === this.latest;
    if (isWanted) this.video.srcObject = stream;
    else for (const track of stream.getTracks()) track.stop();
    return isWanted;
  }

  private close(): void {
    this.latest = undefined;
    this.track?.stop();
    this.video.srcObject = null;
  }
}
