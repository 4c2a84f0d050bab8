import type { FormControl } from '@angular/forms';
import type { ContentBlock } from '../../../../api/infomanage';
import { atHand } from '../../../core/own-storage';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { readJson } from '../../../shared/text/json';

/**
 * For a form behind the editor of blocks, in its constructor: what the editor has saved, by itself too, is there also when
 * its writer has left it without a word. The form would send what it had before. `name` is the editor's
 * `contentList_history`.
 */
export function takesSavedBlocks(name: string, contentList: () => FormControl<ContentBlock[] | null>): void {
  atHand.remove(name);
  onShownAgain(() => {
    const saved = readJson<ContentBlock[]>(atHand.read(name));
    // What another page brings back later has nothing to do with it.
    atHand.remove(name);
    // An empty list is one too: its writer has deleted all that there was.
    if (saved) contentList().setValue(saved);
  });
}
