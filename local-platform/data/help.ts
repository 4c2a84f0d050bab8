/**
 * Supplies the help questions and answers as new records on each call, with ids that follow the
 * table's order from 1.
 */
const articles = [
  ['怎样成为平台用户？', '用手机号注册，选择身份并提交资料，审核通过后即可进货。'],
  ['为什么看不到价格？', '批发价只对登录用户显示，请先登录。'],
  ['拼单是怎么回事？', '所有人的订单合在一起计数，件数越多单价越低，多付的差价会退还。'],
  ['怎样申请退货？', '在订单详情里选择“申请售后”，填写原因并上传照片。'],
];

export const createHelpArticles = () =>
  articles.map(([questionTitle, questionDesc], index) => ({
    helpId: index + 1,
    questionTitle,
    questionDesc,
    questionPicture: '',
    resolved: 0,
  }));
