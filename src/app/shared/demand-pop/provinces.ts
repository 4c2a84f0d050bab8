const names = {
  1: '北京市 天津市 河北省 山西省 内蒙古自治区',
  2: '辽宁省 吉林省 黑龙江省',
  3: '上海市 江苏省 浙江省 安徽省 福建省 江西省 山东省',
  4: '河南省 湖北省 湖南省 广东省 广西壮族自治区 海南省',
  5: '重庆市 四川省 贵州省 云南省 西藏自治区',
  6: '陕西省 甘肃省 青海省 宁夏回族自治区 新疆维吾尔自治区',
  7: '台湾省',
  8: '香港特别行政区 澳门特别行政区',
};

/** China's provinces by their full names, with their codes of GB/T 2260: those of a part of the country are numbered. */
export const provinces = Object.entries(names).flatMap(([part, listed]) =>
  listed.split(' ').map((text, index) => ({ text, value: `${part}${part === '5' ? index : index + 1}0000` })),
);
