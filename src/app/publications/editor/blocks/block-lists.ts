import { inject, Injectable } from '@angular/core';
import type { ContentBlock } from '../../../../api/infomanage';
import { Pages } from '../../../core/pages';
import { readJson } from '../../../shared/text/json';

const KEY = 'blocksToEdit';

interface Kept {
  name: string;
  blocks: ContentBlock[];
  /** Everybody reads them already. */
  isPublished?: boolean;
}

/** What the blocks belong to: a publication, an album, or a program of one. */
interface Owner {
  infoId?: string;
  albumId?: string;
  programId?: string;
  /** The key under which the phone keeps what was saved last. */
  contentList_history?: string;
}

/** Leads forms to the editor of blocks, with lists that are too long for its address. */
@Injectable({ providedIn: 'root' })
export class BlockLists {
  private readonly pages = inject(Pages);

  /** Gives the list as it was saved. The topic is that of `Pages.ask`. */
  edit(
    blocks: ContentBlock[],
    { isPublished, ...owner }: Owner & Pick<Kept, 'isPublished'>,
    topic: string,
  ): Promise<ContentBlock[]> {
    const name = `blocks-${Date.now()}`;
    // The session keeps it, also when the page is loaded again.
    sessionStorage.setItem(KEY, JSON.stringify({ name, blocks, isPublished } satisfies Kept));
    return this.pages.ask('/company-demand-publish/demand-custom-tempelate', { ...owner, customTemplate: name }, topic);
  }

  /** For the editor: the list that its address names or holds. Nothing once the session that kept it is over. */
  read(text = ''): Pick<Kept, 'blocks' | 'isPublished'> | undefined {
    const given = text.startsWith('[') && readJson<ContentBlock[]>(text);
    if (given) return { blocks: given };
    const kept = readJson<Kept>(sessionStorage.getItem(KEY));
    return kept?.name === text ? kept : undefined;
  }
}
