import divisions from 'gb2260/lib/201308.json' with { type: 'json' };
import type { AnalysedAddress } from '../src/api/chat';

interface Division {
  name: string;
  below: Division[];
}

const municipalities = ['北京市', '天津市', '上海市', '重庆市'];

const provinceCode = /0000$/;
const cityCode = /(?!00)..00$/;
const countyCode = /(?!00)..$/;
const divisionsOf = (start: string, kind: RegExp) =>
  Object.entries(divisions).filter(([code]) => code.startsWith(start) && kind.test(code));

/** Provinces with their cities and counties. A municipality is its own city, and has all counties below that one. */
const provinces = divisionsOf('', provinceCode).map(([province, name]): Division => {
  const cities = divisionsOf(province.slice(0, 2), cityCode);
  const countiesOf = (start: string) => divisionsOf(start, countyCode).map(([, name]) => ({ name, below: [] }));
  return {
    name,
    below: municipalities.includes(name)
      ? [{ name, below: countiesOf(province.slice(0, 2)) }]
      : cities.map(([city, name]) => ({ name, below: countiesOf(city.slice(0, 4)) })),
  };
});

/** What people leave out when they write "浙江杭州". */
const short = (name: string) => name.replace(/(?<=..)(省|市|特别行政区|(壮族|回族|维吾尔)?自治区)$/, '');

/** Reads a division at the start of a text, in full or short, and gives the rest. */
function startsWith(text: string, divisions: Division[]): [Division, string] | undefined {
  for (const division of divisions) {
    const name = [division.name, short(division.name)].find((one) => text.startsWith(one));
    if (name) return [division, text.slice(name.length).trimStart()];
  }
  return undefined;
}

/** The place that a text begins with. The province may be missing, and that of a municipality is written once or twice. */
function placeOf(text: string): AnalysedAddress | undefined {
  const [province, afterProvince] = startsWith(text, provinces) ?? [];
  for (const { name, below } of province ? [province] : provinces) {
    const isMunicipality = municipalities.includes(name);
    const rest = afterProvince ?? text;
    const [city, afterCity] = startsWith(rest, below) ?? (province && isMunicipality ? [below[0], rest] : []);
    if (!city) continue;
    const [county, address] = startsWith(afterCity!, city.below) ?? [undefined, afterCity];
    return { province: name, city: city.name, county: county?.name, address };
  }
  return province && { province: province.name, address: afterProvince };
}

const labels = /(收货人|收件人|姓名|联系电话|电话|手机号?码?|所在地区|详细地址|收货地址|地址)\s*[:：]/g;

/** Takes an address apart that somebody has copied from a chat: name, phone and place, in any order. */
export function analyseAddress(text: string): AnalysedAddress {
  const phone = /(?<!\d)1[3-9]\d(?:[ -]?\d{4}){2}(?!\d)/.exec(text)?.[0] ?? '';
  const words = text
    .replace(phone, ' ')
    .replaceAll(labels, ' ')
    .split(/[,，;；、\s]+/)
    .filter(Boolean);
  const start = words.findIndex(placeOf);
  const [before, after] = start < 0 ? [words, []] : [words.slice(0, start), words.slice(start)];
  const isNameLast = !before.length && after.length > 1 && /^[一-龟]{2,4}$/.test(after.at(-1)!);
  const name = isNameLast ? after.pop() : before[0];
  return { ...placeOf(after.join(' ')), name, phone: phone.replaceAll(/\D/g, '') };
}
