import { loadPicture } from '../../media/canvas';
import { toTime } from '../../text/times';

/** The slider's knob takes this much of the bar's fill, in px. */
const KNOB = 15;

/** A tap that doesn't reach what lies behind the element. */
const onTap = (element: HTMLElement, act: (event: MouseEvent) => void) => {
  element.onclick = (event) => {
    event.stopPropagation();
    act(event);
  };
};

/** Players that have failed while they played. Some browsers pause them then, so that nothing else tells it later. */
const interrupted = new WeakSet<HTMLMediaElement>();

/** A phone may refuse to play, or the file may be gone: the player then simply stays paused. */
const play = (player: HTMLMediaElement) => void player.play().catch(() => undefined);

export function pause(player: HTMLMediaElement): void {
  interrupted.delete(player);
  player.pause();
}

function toggle(player: HTMLMediaElement): void {
  if (!player.paused) return pause(player);
  // What has failed refuses to play until it is loaded anew.
  if (player.error) loadAgain(player);
  play(player);
}

/** Lets a player that has failed go on where it was. */
function loadAgain(player: HTMLMediaElement, address?: string): void {
  const { currentTime } = player;
  if (currentTime) {
    player.onloadedmetadata = () => {
      player.currentTime = currentTime;
      player.onloadedmetadata = null;
    };
  }
  if (address) player.src = address;
  else player.load();
}

/** The same for one that fails right now, once it has another address. Its user may have paused it by then, or left. */
export async function goOn(player: HTMLMediaElement, found: Promise<string | undefined>): Promise<void> {
  if (!player.paused) interrupted.add(player);
  const address = await found;
  if (!address) return player.error ? pause(player) : undefined;
  const isMeant = interrupted.delete(player) || !player.paused;
  loadAgain(player, address);
  if (isMeant && player.isConnected) play(player);
}

/** Makes the sounds of a body play. */
export function setAudioPlayer(body: HTMLElement): void {
  for (const block of body.querySelectorAll('.ql-audio-page')) wireSound(block);
}

/** One sound: a button, the time played, and a bar to move along. */
export function wireSound(block: Element): void {
  const part = (name: string) => block.querySelector<HTMLElement>(`.${name}`);
  const audio = block.querySelector('audio');
  const [button, time, box, bar] = ['audio_play_area', 'current_time', 'progress_bar_box', 'progress_bar'].map(part);
  if (!audio || !button || !time || !box || !bar) return;

  const showTime = () => {
    time.textContent = toTime(audio.currentTime);
    const played = Math.round(audio.currentTime) / Math.round(audio.duration) || 0;
    bar.style.width = `${KNOB + played * box.clientWidth}px`;
  };
  const showState = () => button.classList.toggle('playing', !audio.paused);

  audio.ontimeupdate = showTime;
  audio.onplay = audio.onpause = showState;
  showTime();
  showState();
  onTap(button, () => toggle(audio));
  onTap(box, ({ clientX }) => {
    const { left, width } = box.getBoundingClientRect();
    if (!audio.duration) return;
    audio.currentTime = ((clientX - left) / width) * audio.duration;
    showTime();
  });
}

/** Makes the videos of a body play at a tap. `nativeControls` for phones that don't start a video without them. */
export function setVideoPlayer(body: HTMLElement, nativeControls: boolean): void {
  for (const block of body.querySelectorAll('.ql-video-box')) wireVideo(block, nativeControls);
}

export function wireVideo(block: Element, nativeControls: boolean): void {
  const layer = block.querySelector<HTMLElement>('.ql-video-touch-box');
  const video = block.querySelector('video');
  if (!layer || !video) return;

  // The layer's own background is the play icon.
  const showState = () => (layer.style.background = video.paused ? '' : 'none');
  showState();
  video.controls = nativeControls;
  video.onplay = video.onpause = showState;
  video.onplaying = () => {
    video.controls = false;
    layer.classList.add('played');
  };
  onTap(layer, () => toggle(video));
}

/** Gives each video of a body the picture that `firstPicture` finds for its address. One that can't be had changes nothing. */
export function getVideoPoster(body: HTMLElement, firstPicture: (address: string) => Promise<string>): void {
  for (const video of body.querySelectorAll<HTMLVideoElement>('video[src]')) {
    firstPicture(video.getAttribute('src')!)
      .then((address) => loadPicture(address))
      .then(
        (picture) => (video.poster = picture.src),
        () => undefined,
      );
  }
}
