/*
 * Supplies the stored receipt addresses of a few demo users. createAddresses turns each row of the
 * table into a record, finding its user by phone and numbering it by its place in the table.
 */
import type { ReceiptAddress } from '../../src/api/order';
import { idOf } from './ids';
import { people } from './users';
import type { User } from './users';

export interface StoredAddress extends ReceiptAddress {
  receiptId: string;
  userId: string;
  /** Earlier orders still name it. */
  isDeleted?: boolean;
}

type Row = [
  name: keyof typeof people,
  addressee: string,
  contactPhone: string,
  place: string,
  address: string,
  isDefault?: 1,
];

/**
 * A row's position decides its receiptId, so a row put in the middle shifts the ids after it.
 */
const rows: Row[] = [
  ['buyer', '王芳', '13857110021', '浙江省 杭州市 余杭区', '乔司街道博园路36号锦绣花园7幢2单元301室'],
  ['buyer', '王芳（店里）', '13857110021', '浙江省 杭州市 上城区', '清泰街128号衣橱小铺', 1],
  ['buyer', '王建国', '13705712233', '江苏省 苏州市 常熟市', '招商城中心街东区88号'],
  ['retailer', '赵一鸣', '13912340005', '江苏省 南京市 鼓楼区', '中山北路26号悦木服装', 1],
  [
    'retailer',
    '悦木仓库 李师傅',
    '13912340018',
    '江苏省 南京市 江宁区',
    '秣陵街道清水亭西路2号百家湖科技园5号楼B座一层',
  ],
  ['brandOwner', '陈思远', '13757180003', '浙江省 杭州市 滨江区', '江南大道588号恒鑫大厦12楼'],
];

/** Where some of the buyers have their orders sent. */
export const createAddresses = (users: User[]): StoredAddress[] =>
  rows.map(([name, addressee, contactPhone, place, address, isDefault = 0], index) => {
    // '浙江省 杭州市 余杭区' splits into province, city and region, so a place needs exactly two spaces.
    const [province, city, region] = place.split(' ');
    // Relies on the given users including everybody named in the rows; otherwise this throws.
    const { userId } = users.find(({ phone }) => phone === people[name])!;
    return {
      receiptId: idOf(72, index + 1),
      userId,
      addressee,
      contactPhone,
      province,
      city,
      region,
      address,
      isDefault,
    };
  });
