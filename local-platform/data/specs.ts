/** The specs that the platform offers for every product: their groups, and the values of these. */
const offered: Record<string, Record<string, string[]>> = {
  颜色: {
    红色系: ['砖红', '玫红', '樱粉'],
    黄色系: ['姜黄', '驼色', '燕麦'],
    绿色系: ['豆绿', '墨绿'],
    蓝色系: ['雾蓝', '藏青'],
    紫色系: ['烟紫'],
    黑白灰: ['黑色', '白色', '炭灰'],
  },
  尺码: {
    字母码: ['XS', 'S', 'M', 'L', 'XL', '2XL', '3XL', '4XL', '均码'],
    身高码: ['90', '100', '110', '120', '130', '140', '150'],
  },
};

/** Where a seller's own values lie. */
const OWN_GROUP = '自定义规格项';

/** The tree from which sellers choose. Colours have a swatch. */
export const createSpecifications = (colours: [name: string, colour: string][]) => {
  const swatches = new Map([...colours, ['黑色', '222'], ['白色', 'fff']] as [string, string][]);
  const swatchOf = (name: string) => (swatches.has(name) ? `#${swatches.get(name)}` : null);
  return Object.entries(offered).map(([name, groups]) => ({
    name,
    value: null,
    children: Object.entries(groups).map(([group, values]) => ({
      name: group,
      value: null,
      children: values.map((value) => ({ name: value, value: swatchOf(value) })),
    })),
  }));
};

/** Some values of a spec in the groups in which the platform offers them. */
export function inGroups(spec: string, values: string[]): [group: string, values: string[]][] {
  const groups = Object.entries(offered[spec] ?? {});
  const groupOf = (value: string) => groups.find(([, known]) => known.includes(value))?.[0] ?? OWN_GROUP;
  return [...new Set(values.map(groupOf))].map((group) => [group, values.filter((value) => groupOf(value) === group)]);
}
