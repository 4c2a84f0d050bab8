// The functions of the page script in index.html.

/** Sizes the root font to the screen. */
declare function resize(): void;

/** Whether the screen has a notch and a home bar. */
declare function isIphoneX(): boolean;

/** Notes a loaded picture's size on the screen in its attribute "data-size", which the photo viewer reads. */
declare function photoSwiteImageOnlod(img: HTMLImageElement): void;
