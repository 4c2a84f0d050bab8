type Text = string | null | undefined;

/** Where somebody is, in as few signs as it is said: "广东广州", "北京", "新疆喀什". */
export function shortPlace({ province, city }: { province?: Text; city?: Text }): string {
  const wide = (province ?? '').replace('省', '').replace('市', '');
  const near = (city ?? '')
    .replace(/(市辖区|地区)$/, '')
    .replace('市', '')
    .replaceAll('区', '');
  return near === wide ? wide : wide + near;
}
