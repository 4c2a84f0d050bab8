import { signal } from '@angular/core';

/** A short link and the code that leads to it, made once for a sheet. What has failed is tried again when it is needed. */
export class LinkCode {
  /** Empty until it is there. */
  readonly picture = signal('');
  private asked?: Promise<string>;
  private hasFailed = false;

  /** `make` gives the link, or an empty text. */
  constructor(private readonly make: (isRetry: boolean) => Promise<string>) {}

  link(): Promise<string> {
    return (this.asked ??= this.ask());
  }

  private async ask(): Promise<string> {
    const link = await this.make(this.hasFailed);
    this.hasFailed = !link;
    this.picture.set(link && (await codePicture(link).catch(() => '')));
    if (!this.picture()) this.asked = undefined;
    return link;
  }
}

/** The highest correction level lets the code be read from a photographed screen. */
async function codePicture(link: string): Promise<string> {
  const { default: QRCode } = await import('qrcode');
  return QRCode.toDataURL(link, { errorCorrectionLevel: 'H', margin: 0, width: 480 });
}
