import divisions from 'gb2260/lib/201308.json';

export interface RegionRecord {
  /** The six digits of GB/T 2260, or a code in their manner where the standard has none. */
  code: string;
  name: string;
  children?: RegionRecord[];
}

type Row = [code: string, name: string];

const coded = (city: string, names: string): Row[] =>
  names.split(' ').map((name, index) => [city + String(index + 1).padStart(2, '0'), name]);

// Towns and areas of two cities that have no counties. Addresses are stored with these very spellings.
const DONGGUAN =
  '东城区 莞城区 南城区 万江区 石碣镇 石龙镇 茶山镇 石排镇 企石镇 横沥镇 桥头镇 镇谢岗镇 东坑镇 常平镇 寮步镇 樟木头镇 大朗镇 ' +
  '黄江镇 虎门镇 厚街镇 道滘镇 洪梅镇 麻涌镇 望牛墩 镇中堂 高埗镇 清溪镇 塘厦镇 凤岗镇 大岭山镇 长安镇 松山湖 沙田镇';
const ZHONGSHAN =
  '城区 火炬开发区 南区 五桂山区 小榄镇 黄圃镇 民众镇 东凤镇 东升镇 古镇镇 沙溪镇 坦洲镇 港口镇 三角镇 横栏镇 南头镇 阜沙镇 ' +
  '南朗镇 三乡镇 板芙镇 大涌镇 神湾镇';
const HONG_KONG =
  '中西区 东区 南区 湾仔区 九龙区 观塘区 深水埗区 黄大仙区 油尖旺区 离岛区 葵青区 北区 西贡区 沙田区 大埔区 荃湾区 屯门区 元朗区';

/** Where the table says more than the standard, or says it otherwise. */
const OWN_ROWS: Row[] = [
  ['110100', '北京市'],
  ['120100', '天津市'],
  ['310100', '上海市'],
  ['500100', '重庆市'],
  ['419000', '省直辖行政区'],
  ['429000', '省直辖行政区'],
  ['469000', '省直辖行政区'],
  ['460321', '西沙'],
  ['460322', '南沙'],
  ['460323', '中沙'],
  ...coded('6202', '长城区 镜铁区 雄关区'),
  ...coded('4419', DONGGUAN),
  ...coded('4420', ZHONGSHAN),
  ['710100', '其他'],
  ['710101', ' '],
  ['810000', '香港'],
  ['810100', '香港特别行政区'],
  ...coded('8101', HONG_KONG),
  ['820000', '澳门'],
  ['820100', '澳门半岛'],
  ...coded('8201', '花地玛堂区 圣安多尼堂区 大堂区 望德堂区 风顺堂区'),
  ['820200', '离岛'],
  ...coded('8202', '嘉模堂区 圣方济各堂区'),
  ['820300', '其他'],
  ['820301', '路氹城'],
];

const MUNICIPALITIES = ['11', '12', '31', '50'];

function build(): RegionRecord[] {
  const rows = new Map<string, string>([...Object.entries(divisions), ...OWN_ROWS]);
  const known = new Map<string, RegionRecord>([['', { code: '', name: '', children: [] }]]);
  for (const [code, name] of [...rows].sort(([one], [other]) => Number(one) - Number(other))) {
    const [province, city] = [code.slice(0, 2), code.slice(0, 4)];
    const isMunicipality = MUNICIPALITIES.includes(province);
    // The counties of a municipality stand among its districts, not under a "县" of their own.
    if (isMunicipality && code.endsWith('00') && Number(city.slice(2)) > 1) continue;
    let parent = '';
    if (!code.endsWith('00')) parent = isMunicipality ? `${province}0100` : `${city}00`;
    else if (!code.endsWith('0000')) parent = `${province}0000`;
    const record: RegionRecord = code.endsWith('00') ? { code, name, children: [] } : { code, name };
    known.set(code, record);
    known.get(parent)!.children!.push(record);
  }
  // The last of its codes, but next to its neighbours on the river mouth.
  const dongguan = known.get('441900')!.children!;
  dongguan.splice(20, 0, dongguan.pop()!);
  return known.get('')!.children!;
}

let provinces: RegionRecord[] | undefined;

/**
 * China's provinces, cities and districts as they stood in 2013, by which the platform stores addresses. Large: import
 * it only from screens that are loaded on demand.
 */
export class RegionTable {
  readonly data = (provinces ??= build());
}

/** Province, city and district by their names, as far as the table knows these. */
export function regionsOf(names: (string | null | undefined)[], regions = new RegionTable().data): RegionRecord[] {
  const [name, ...rest] = names;
  const region = name && regions.find((one) => one.name === name);
  return region ? [region, ...regionsOf(rest, region.children ?? [])] : [];
}
