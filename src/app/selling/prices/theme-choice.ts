import { kept } from '../../core/own-storage';
import type { Pages } from '../../core/pages';
import type { ThemeChoice } from '../../core/picked';
import type { Way } from '../../shared/forms/rows/row';

const IDS = 'themeIdList';
const NAMES = 'hadAddSubject';
const NONE = '未添加';

export const noTheme: ThemeChoice = { item: '', nameText: '' };

/** The themes that were chosen last: the next new offer begins with them. */
export const latestThemes = (): ThemeChoice => ({
  item: kept.read(IDS) ?? '',
  nameText: kept.read(NAMES) ?? '',
});

function rememberThemes({ item, nameText }: ThemeChoice): void {
  kept.write(IDS, item);
  kept.write(NAMES, item ? nameText : NONE);
}

/** The platform doesn't tell the names of an offer's themes. */
function namesOf({ item, nameText }: ThemeChoice): string {
  const latest = latestThemes();
  return nameText || (item === latest.item && latest.nameText) || '已填加';
}

export const themeChoice = (pages: Pages): Way<ThemeChoice, void> => ({
  hint: NONE,
  words: (choice) => choice.item && namesOf(choice),
  fill: async ({ item }) => {
    const choice = await pages.ask('/productManage/subjectListPage', { thematicId: item }, 'subjectList');
    rememberThemes(choice);
    return choice;
  },
});
