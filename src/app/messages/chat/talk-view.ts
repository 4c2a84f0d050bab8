/*
 * Puts a talk on the page and passes what the user writes or picks to `Talk.replymessage`. `Talk`
 * reports additions through `added$`, upon which the view scrolls to the newest message. Text that
 * is not sent yet is mirrored in storage under a key made from the partner, so that it is there
 * again when the talk is next opened. The keyboard and the media panel take turns at the foot of
 * the page.
 */
import { Component, inject, input, type OnInit, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addCircleOutline, imageOutline, videocamOutline } from 'ionicons/icons';
import type { ChatOrderCard, ChatProductCard } from '../../../api/chat';
import { BelongType } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { OneAtATime } from '../../core/one-at-a-time';
import { kept } from '../../core/own-storage';
import type { ChatPartner } from '../../core/picked';
import { isOfOwnCompany } from '../../core/session/user-access';
import { keyboardHeight } from '../../phone/keyboard';
import { isIOS } from '../../phone/system';
import { COMPOSING } from '../../shared/input/composing';
import { ListEnd } from '../../shared/lists/list-end';
import { ImgService } from '../../shared/media/img.service';
import { VideoCovers } from '../../shared/media/video-covers';
import { PendingCard } from './pending-card';
import { ChatMsgType } from './said';
import { Talk } from './talk';
import { TalkMessage } from './talk-message';

/** After so many ms a keyboard stands. */
const RISEN = 500;

/** A talk as it is seen: its messages from the bottom up, and below them what the user writes. */
@Component({
  selector: 'app-talk',
  imports: [FormsModule, IonContent, IonIcon, ListEnd, PendingCard, TalkMessage],
  providers: [Talk],
  templateUrl: './talk-view.html',
  styleUrl: './talk-view.scss',
})
export class TalkView implements OnInit {
  readonly partner = input.required<ChatPartner>();
  /** The partner stands for a conversation from the user's list. */
  readonly isListed = input(false);
  /** What the user comes from. */
  readonly product = input<ChatProductCard>();
  readonly order = input<ChatOrderCard>();

  /**
   * Provided by this component, so each view has its own, which ends with it. The messages and the
   * pending card below get the same one.
   */
  readonly talk = inject(Talk);
  private readonly images = inject(ImgService);
  private readonly covers = inject(VideoCovers);
  private readonly dialogs = inject(Dialogs);
  private readonly content = viewChild.required(IonContent);

  protected inputContent = '';
  protected showMedia = false;
  /**
   * Shared by pictures and videos, so that one guard covers both.
   */
  private readonly picking = new OneAtATime();
  /** How far the keyboard covers the page, in pixels. */
  protected covered = 0;
  protected readonly isIOS = isIOS();

  constructor() {
    addIcons({ addCircleOutline, imageOutline, videocamOutline });
    // Subscribed in the constructor, because `takeUntilDestroyed` without an argument needs an
    // injection context, and so that nothing `begin` adds is missed.
    this.talk.added$.pipe(takeUntilDestroyed()).subscribe(() => this.toNewest());
    keyboardHeight()
      .pipe(takeUntilDestroyed())
      .subscribe((height) => this.makeRoom(height));
  }

  /**
   * Required inputs can't be read in the constructor yet, so everything that depends on the
   * partner waits until here.
   */
  ngOnInit(): void {
    const isOwn = !this.isListed() && isOfOwnCompany(this.partner(), this.talk.user);
    if (isOwn) void this.dialogs.showToast('自己不能跟自己对话哦');
    this.talk.begin(this.partner(), this.isListed());
    this.inputContent = kept.read(this.draft) ?? '';
  }

  /** What isn't sent yet stays with its talk. */
  protected write(text: string): void {
    this.inputContent = text;
    // An emptied field removes its key instead of leaving an entry behind.
    if (text) kept.write(this.draft, text);
    else kept.remove(this.draft);
  }

  /**
   * The first id that is there names the draft: a partner with only a `companyId` of 'company'
   * gives 'chat-draft-company', while a `conversationId` goes before both others.
   */
  private get draft(): string {
    const { conversationId, companyId, userId } = this.partner();
    return `chat-draft-${conversationId ?? companyId ?? userId}`;
  }

  protected sendText(): void {
    if (!this.inputContent) return;
    this.talk.replymessage(this.inputContent);
    // Clears the field and the stored draft together; otherwise the sent text would be back when
    // the talk is next opened.
    this.write('');
  }

  /** Enter sends, but for the one that ends the writing of a Chinese word. */
  protected onEnter(event: Event): void {
    // Returns before `preventDefault`, so that the key can still finish the word.
    if ((event as KeyboardEvent).keyCode === COMPOSING) return;
    event.preventDefault();
    this.sendText();
  }

  protected toggleMedia(): void {
    this.showMedia = !this.showMedia;
    this.toNewest();
  }

  protected async selectPicture(): Promise<void> {
    const { userId: companyId, companyType } = this.talk.user;
    const target = { companyId, companyType, belongType: BelongType.Product };
    // No path means that nothing was picked, and nothing is sent.
    const path = await this.picking.run(() => this.images.showPicActionSheet(false, target));
    if (path) this.talk.replymessage(path, ChatMsgType.PICTURE);
  }

  protected async selectVideo(): Promise<void> {
    const { companyId, companyType } = this.talk.user;
    const target = { companyId, companyType, belongType: BelongType.Company };
    // The check for a cover belongs to the same run as the picking. A video whose first picture
    // can't be had is not sent.
    await this.picking.run(async () => {
      const path = await this.images.selectVideo(target);
      if (!path) return;
      if (await this.covers.firstPicture(path)) this.talk.replymessage(path, ChatMsgType.VIDEO);
      else void this.dialogs.showToast('获取视频封面图失败');
    });
  }

  private makeRoom(height: number): void {
    this.covered = height;
    // A height of 0 means that the keyboard has gone: only `covered` is reset. Any other height
    // closes the media panel too.
    if (!height) return;
    this.showMedia = false;
    // Scrolling waits until the keyboard stands, since the room for the messages still changes
    // while it rises.
    setTimeout(() => this.toNewest(), RISEN);
  }

  /** The page is scrolled from its foot: that is where it begins. */
  private toNewest(): void {
    void this.content()
      .getScrollElement()
      .then((scroller) => (scroller.scrollTop = 0));
  }
}
