import { DestroyRef, ElementRef, inject, Injectable } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Dialogs } from './dialogs';
import type { StraightNavController } from './straight-nav-controller';
import { subjectOf } from './subject-of';

interface Writing {
  url: string;
  path: string;
  /** Which record it is about. */
  subject: string;
  element: Element;
  isUnsaved(): boolean;
  /** In place of the usual question. */
  ask?(): Promise<boolean>;
}

/** What has been typed on the pages that are open, and isn't stored yet. */
@Injectable({ providedIn: 'root' })
export class UnsavedInput {
  private readonly nav = inject(NavController) as StraightNavController;
  private readonly router = inject(Router);
  private readonly dialogs = inject(Dialogs);

  private writings: Writing[] = [];
  /** The page that is being left is done with its input. */
  private isSettled = false;
  /** Answers the question that is on the screen. */
  private answer?: (mayGo: boolean) => void;
  private question?: { navigation: number; answer: Promise<boolean> };

  constructor() {
    addEventListener('beforeunload', (event) => this.isAnywhere && event.preventDefault());
    // Some fields hand on what was typed once they are left. A tap on a button sees to that in every browser but those of
    // iPhones. The chat's field keeps its keyboard.
    addEventListener('mousedown', ({ target, defaultPrevented }) => {
      const field = document.activeElement as HTMLElement;
      const isTyped = field.matches('input, textarea:not([enterkeyhint=send])');
      if (isTyped && !defaultPrevented && (target as Element).closest('button')) field.blur();
    });
  }

  get isAnywhere(): boolean {
    return this.writings.some((writing) => writing.isUnsaved());
  }

  /** Whether the page in view holds any. */
  get isHere(): boolean {
    const here = pathOf(this.router.url);
    return !this.isSettled && this.writings.some((writing) => writing.path === here && writing.isUnsaved());
  }

  add(element: Element, isUnsaved: () => boolean, ask?: () => Promise<boolean>): () => void {
    const url = String(this.router.currentNavigation()?.finalUrl ?? this.router.url);
    const writing = { url, path: pathOf(url), subject: this.subjectAt(url), element, isUnsaved, ask };
    this.writings.push(writing);
    return () => (this.writings = this.writings.filter((one) => one !== writing));
  }

  /** What was typed is nobody's any more. */
  drop(): void {
    this.writings = [];
  }

  /** Leaves a page that has handed on what was typed there. */
  async settled<T>(leave: () => Promise<T>): Promise<T> {
    this.isSettled = true;
    // A quick tap on "保存" comes while the question still closes.
    this.letGo();
    try {
      return await leave();
    } finally {
      this.isSettled = false;
    }
  }

  /** The question whether he leaves is on the screen, or on its way there. */
  get isAsked(): boolean {
    return !!this.answer && !!this.router.currentNavigation();
  }

  /** Whoever is asked whether he leaves goes on: what he has typed is stored by now. False where nobody is asked. */
  letGo(): boolean {
    const { isAsked } = this;
    this.answer?.(true);
    if (isAsked) this.dialogs.clear();
    return isAsked;
  }

  /** Before another page is opened: whoever is asked whether he leaves this one finds it below that, as he left it. */
  async stay(): Promise<void> {
    if (!this.answer) return;
    const refused = this.nav.refused();
    this.answer(false);
    await refused;
  }

  /** Asks for each page that the navigation would close, once for all parts of the way there. */
  mayLeaveFor(url: string): Promise<boolean> {
    const navigation = this.router.currentNavigation()!.id;
    if (this.question?.navigation !== navigation) this.question = { navigation, answer: this.ask(url) };
    return this.question.answer;
  }

  private async ask(url: string): Promise<boolean> {
    const path = pathOf(url);
    // Some fields hand on what was typed once they are left, which the phone's key doesn't see to.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    const open = this.writings.filter((writing) => this.nav.holds(writing));
    // There is one page for each path: a form that is opened for another record begins anew.
    const isOther = (one: Writing) => one.url !== url && one.subject !== this.subjectAt(url);
    const renewed = open.filter((one) => one.path === path && isOther(one));
    const closed = open.filter((writing) => this.nav.closes(writing, path, !!renewed.length));
    let usual: Promise<boolean> | undefined;
    for (const writing of closed) {
      if (this.isSettled || !writing.isUnsaved()) continue;
      const mayGo = writing.ask?.() ?? (usual ??= this.dialogs.confirm(unsavedQuestion));
      if (!(await this.answered(mayGo))) return false;
    }
    for (const writing of renewed) this.nav.renew(writing);
    return true;
  }

  /** By the user, or by what happens meanwhile. */
  private async answered(mayGo: Promise<boolean>): Promise<boolean> {
    let answer = this.answer;
    const settled = new Promise<boolean>((done) => (this.answer = answer = done));
    try {
      return await Promise.race([mayGo, settled]);
    } finally {
      if (this.answer === answer) this.answer = undefined;
    }
  }

  private subjectAt(url: string): string {
    return subjectOf(this.router.parseUrl(url).queryParams);
  }
}

const pathOf = (url: string) => url.split(/[?#]/)[0];

/** What a page asks before it is left with something that isn't stored. */
export const unsavedQuestion = { header: '友情提示', message: '您还未保存当前信息，确定离开?', short: true };

/**
 * For the field or constructor of a page on which something is typed: as long as it `isUnsaved` nobody leaves unasked,
 * be it by a button, a swipe, a link or the browser. `ask` takes the place of the usual question, and may also store or
 * hand on what there is; false keeps the page.
 */
export function holdsInput(isUnsaved: () => boolean, ask?: () => Promise<boolean>): void {
  inject(DestroyRef).onDestroy(inject(UnsavedInput).add(inject(ElementRef).nativeElement, isUnsaved, ask));
}

const askFirst: CanActivateFn = (_, { url }) => inject(UnsavedInput).mayLeaveFor(url);

/** The routes, and those below them, with the question before what is typed on a page goes with it. */
export const askingRoutes = (routes: Routes): Routes =>
  routes.map((route) =>
    route.redirectTo === undefined
      ? {
          ...route,
          canActivate: [...(route.canActivate ?? []), askFirst],
          canActivateChild: [askFirst],
          // Also where the browser goes from a form to the same one for another record.
          runGuardsAndResolvers: 'pathParamsOrQueryParamsChange',
        }
      : route,
  );
