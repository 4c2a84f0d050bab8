/*
 * Starts what has to run beside every page: the chat registration, two timers, the listeners for
 * push taps and lost sessions, and the reactions to pause and resume. The constructor does what
 * needs no device; `onReady` follows once Ionic reports the platform ready, and makes the calls to
 * the shell. Two different events end in `sessionLost`, which prompts first and moves the user
 * later. Start, pause and resume are all recorded through the same `boots`, whose list is
 * submitted by one of the timers.
 */
import { Component, inject, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { Platform } from '@ionic/angular/platform';
import { BootType } from '../api/user';
import { appShell } from './phone/app-shell';
import { isAndroid, isIOS } from './phone/system';
import { BackButtons } from './core/back-buttons';
import { DEFAULT_TERMINAL_ID } from './core/constants';
import { EventBus } from './core/event-bus';
import { HttpUtil } from './core/http-util';
import { chatRegistration, ChatService } from './core/messages/chat.service';
import { JPushHelper } from './core/messages/jpush-helper';
import { MyMessageService } from './core/messages/my-message.service';
import { PushOpener } from './core/messages/push-opener';
import { UnreadCounter } from './core/messages/unread-counter';
import { hasWaiting } from './core/messages/waiting-messages';
import { NativeService } from './core/native.service';
import { Pages } from './core/pages';
import { Remembered } from './core/remembered';
import { SecurityService } from './core/session/security.service';
import { FreshStart } from './core/session/fresh-start';
import { BootRecorder } from './core/start/boot-recorder';
import { StateRestorer } from './core/start/state-restorer';
import { guardSwipes } from './core/swipe-back';
import { UnsavedInput } from './core/unsaved-input';
import { GoodsSearchHistory } from './catalogue/search/search-history';
import { BackButtonService } from './frame/back-button.service';

/**
 * Both intervals are in milliseconds, three and five minutes. They run from the constructor on,
 * whether or not anybody is signed in.
 */
const COUNT_EVERY = 180_000;
const SEND_CLICKS_EVERY = 300_000;
/** Time to read the prompt before the page changes behind it. */
const LEAVE_AFTER = 1000;
const SPLASH_TIME = { firstRun: 3000, later: 1000 };

/** Does what belongs to the whole run and to no screen: it lives until the app ends. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: '<ion-app data-html2canvas-ignore><ion-router-outlet /></ion-app>',
})
export class AppComponent {
  private readonly events = inject(EventBus);
  private readonly http = inject(HttpUtil);
  private readonly security = inject(SecurityService);
  private readonly chat = inject(ChatService);
  private readonly messages = inject(MyMessageService);
  private readonly unread = inject(UnreadCounter);
  private readonly push = inject(JPushHelper);
  private readonly pushOpener = inject(PushOpener);
  private readonly boots = inject(BootRecorder);
  private readonly state = inject(StateRestorer);
  private readonly native = inject(NativeService);
  private readonly remembered = inject(Remembered);
  private readonly pages = inject(Pages);
  private readonly router = inject(Router);
  private readonly backButtons = inject(BackButtons);
  private readonly unsaved = inject(UnsavedInput);
  private readonly backButton = inject(BackButtonService);
  /**
   * Kept for `sendWaiting`, which goes on after an await: `inject()` throws there, as the
   * injection context has ended.
   */
  private readonly injector = inject(Injector);

  constructor() {
    const user = this.http.getUserAccess();
    if (user) void this.chat.register(chatRegistration(user));
    // The stream also reports a lost connection, so a false value stops here. The code of the
    // outbox is fetched from this place only when something really waits.
    this.chat.connected$.subscribe((isThere) => isThere && hasWaiting() && void this.sendWaiting());

    this.events.subscribe('JPush:open', (notification) => this.pushOpener.open(notification));
    this.events.subscribe('multi_terminal_login_hint', () => {
      // For the sign-in that follows.
      sessionStorage.setItem('multi_terminal_login_hint', 'Y');
      this.sessionLost('账号已退出，请重新登录。');
    });
    this.events.subscribe('login_bytoken_timeout', () =>
      this.sessionLost('您的账号自动登录超过时效，请重新使用密码或短信验证码登录。'),
    );

    // Injected only so that both exist from the start. Nothing here uses the instances.
    inject(FreshStart);
    inject(GoodsSearchHistory);
    // Handed over as a function, so that each call sees the state of that moment. Either a back
    // button that isn't plain or unsaved input is enough to make it false.
    guardSwipes(() => this.backButtons.isPlain && !this.unsaved.isHere);
    this.boots.recordBoot(BootType.START);
    setInterval(() => void this.messages.getAllMessageUnReadNum(), COUNT_EVERY);
    setInterval(() => this.boots.submitRecordList(), SEND_CLICKS_EVERY);
    void inject(Platform)
      .ready()
      .then(() => this.onReady());
  }

  /** What was said without a line goes out with the next one, although nobody opens its talk. */
  private async sendWaiting(): Promise<void> {
    // A script that can't be loaded ends this attempt quietly. The next time the chat reports a
    // connection, it is tried again.
    const chat = await import('./messages/chat/outbox').catch(() => undefined);
    // Looking it up is all that is done: no method of the Outbox is called from here.
    if (chat) this.injector.get(chat.Outbox);
  }

  private onReady(): void {
    this.backButton.registerBackButtonAction();
    void this.state.restore();
    void this.native.detectionUpgrade();
    this.push.jPushAddEventListener();
    appShell.onResume(() => this.onResume());
    appShell.onPause(() => this.onPause());
    void appShell.overlayStatusBar();
    if (isAndroid()) {
      void appShell.darkStatusBarText();
      // Anything but '1' counts as a first run, a missing entry included. The splash screen then
      // stays for 3 seconds after the platform is ready, otherwise for 1.
      const isFirstRun = localStorage.getItem('firstIn') !== '1';
      setTimeout(() => void appShell.hideSplashScreen(), isFirstRun ? SPLASH_TIME.firstRun : SPLASH_TIME.later);
    }
    if (isIOS()) void appShell.showFormKeys();
    void this.keepVersion();
  }

  private async keepVersion(): Promise<void> {
    try {
      const version = await appShell.version();
      // An empty answer leaves both places as they were, and so does a failing call, which is only
      // logged.
      if (!version) return;
      this.remembered.remember('versionId', version);
      this.security.versionId = version;
    } catch (error) {
      console.warn('getVersionNumberError', error);
    }
  }

  private onResume(): void {
    const registration = localStorage.getItem('jgRegId');
    const { terminalId } = this.security;
    // An empty entry counts as missing whatever the terminal, an absent one only beside a
    // `terminalId` other than DEFAULT_TERMINAL_ID. Without a `terminalId` the next line does
    // nothing in either case.
    const isMissing = registration === '' || (registration === null && terminalId !== DEFAULT_TERMINAL_ID);
    if (terminalId && isMissing) void this.push.initJpush();
    this.boots.recordBoot(BootType.RESUME);
    if (this.http.isLogin()) this.events.publish('MessageNum');
  }

  private onPause(): void {
    this.unread.showSavedOnIcon();
    this.boots.recordBoot(BootType.PAUSE);
  }

  /**
   * The prompt comes at once, but whether to leave the page is decided a second later, by the
   * state of that moment.
   */
  private sessionLost(message: string): void {
    this.http.loginAlertMessage(message);
    setTimeout(() => {
      // Whoever has tapped "去登录" by then stays on his way, and where he was once he has signed in. So does whoever
      // would lose what he has typed.
      if (this.http.isLogin() || this.unsaved.isAnywhere) return;
      // While a navigation is still running, its target counts and not the page that is being
      // left. Somebody on his way to '/security' therefore isn't pulled back to '/tabs/my'.
      const page = this.router.currentNavigation()?.extractedUrl ?? this.router.url;
      if (!String(page).startsWith('/security')) void this.pages.beginWith('/tabs/my');
    }, LEAVE_AFTER);
  }
}
