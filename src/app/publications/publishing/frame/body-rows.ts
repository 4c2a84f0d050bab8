import { Component, input, output } from '@angular/core';
import { FormGroup } from '@angular/forms';
import type { ContentBlock, InfoItem } from '../../../../api/infomanage';
import type { ActivityForm } from '../../../../api/publishing';
import { field, type FormOf } from '../../../shared/forms/field';
import { Forms } from '../../../shared/forms/forms';
import { OpenedRow } from '../../../shared/forms/opened-row';
import { give } from '../../../shared/forms/rows/row';
import { Tick } from '../../../shared/forms/tick';
import { takesSavedBlocks } from '../../editor/blocks/saved-blocks';
import { webLink } from './web-link';

export const SAVED_BLOCKS = 'info_contentList';

interface Body {
  /** Whether the content is a body of its own; else it is a web page. */
  ContentType: boolean;
  infoUrl: string;
  /** The platform has a text. */
  hasText: boolean;
  /** The editor has stored one since the form was filled. */
  isRewritten: boolean;
  /** The platform has the plain words or the pictures of older publications. */
  hasOlder: boolean;
  /** Blocks of the older form, which stand below the text. */
  contentList: ContentBlock[] | null;
  /** The platform has a web page beside something written. */
  hasBoth: boolean;
}

export type BodyForm = FormOf<Body>;

export const bodyForm = (): BodyForm =>
  new FormGroup({
    ContentType: field(true),
    infoUrl: field(''),
    hasText: field(false),
    isRewritten: field(false),
    hasOlder: field(false),
    contentList: field<ContentBlock[] | null>(null),
    hasBoth: field(false),
  });

export const bodyValues = ({ infoUrl, textContent, contentList }: InfoItem, hasOlder = false): Body => ({
  ContentType: !infoUrl,
  infoUrl: infoUrl ?? '',
  hasText: !!textContent,
  isRewritten: false,
  hasOlder,
  contentList: contentList ?? null,
  hasBoth: !!infoUrl && !!(textContent || hasOlder || contentList?.length),
});

const isWritten = ({ hasText, hasOlder, contentList }: Body): boolean => hasText || hasOlder || !!contentList?.length;

export const hasBody = (body: Body): boolean => (body.ContentType ? isWritten(body) : !!webLink(body.infoUrl));

/** A web page takes the place of all that readers had before, unless it stood beside that. Without its address nothing does. */
const takesPlace = ({ ContentType, infoUrl, hasBoth }: Body): boolean => !ContentType && !!webLink(infoUrl) && !hasBoth;

/** Whether something that was written goes with that. */
export const losesBody = (body: Body): boolean => isWritten(body) && takesPlace(body);

type Older = Pick<ActivityForm, 'textContent' | 'contentList' | 'infoContent' | 'infoPicture'>;

export const linkToSend = (body: Body): Pick<ActivityForm, 'infoUrl'> & Partial<Older> => ({
  infoUrl: body.ContentType ? '' : webLink(body.infoUrl),
  ...(takesPlace(body) && { textContent: '', contentList: [], infoContent: '', infoPicture: '' }),
});

/** The rows of a form on which the user chooses between the two, and gives the one that he has chosen. */
@Component({
  selector: 'app-body-rows',
  imports: [OpenedRow, Forms, Tick],
  template: `
    @let hasBody = !!form().value.ContentType;
    <div class="field" role="radiogroup" [attr.aria-label]="label()">
      <label>{{ label() }}</label>
      <span class="modes">
        <button type="button" role="radio" [attr.aria-checked]="hasBody" (click)="choose(true)">
          <app-tick [on]="hasBody" />填写内容
        </button>
        <button type="button" role="radio" [attr.aria-checked]="!hasBody" (click)="choose(false)">
          <app-tick [on]="!hasBody" />链接网页
        </button>
      </span>
    </div>
    @if (!hasBody) {
      <div class="field needed">
        <label for="info-url">{{ linkLabel() }}</label>
        <input id="info-url" type="url" [formControl]="form().controls.infoUrl" [placeholder]="linkHint()" />
      </div>
    } @else {
      <app-opened-row
        class="needed"
        label="详情内容"
        hint="请填写"
        [words]="isWritten(form().getRawValue()) ? '已填写' : ''"
        (opened)="write.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    // More rows of the form follow.
    :host > .field {
      border-bottom: 1px solid var(--line);
    }
    .modes {
      display: flex;
      flex-wrap: wrap;
      gap: 0 0.24rem;
    }
    .modes button {
      display: flex;
      gap: 0.08rem;
      align-items: center;
      min-height: 0.8rem;
    }
  `,
})
export class BodyRows {
  readonly form = input.required<BodyForm>();
  readonly label = input.required<string>();
  readonly linkLabel = input.required<string>();
  readonly linkHint = input('请输入');
  readonly write = output<void>();

  protected readonly isWritten = isWritten;

  constructor() {
    takesSavedBlocks(SAVED_BLOCKS, () => this.form().controls.contentList);
  }

  protected choose(hasBody: boolean): void {
    give(this.form().controls.ContentType, hasBody);
  }
}
