/*
 * Supplies the fixed title, introduction and five steps for publishing a demand; `PublishGuide`
 * shows them, pairing steps with icons by their order.
 */
import { Component } from '@angular/core';
import { PublishGuide } from './guide';

@Component({
  selector: 'app-need-publish-guide',
  imports: [PublishGuide],
  template: `<app-publish-guide title="发布需求指南" [about]="about" [steps]="steps" />`,
})
export default class NeedPublishGuidePage {
  protected readonly about =
    '发布需求就可以找到合适的品牌商、原创设计、零售商、购物中心，我们将自动匹配资源并主动推送给对方，您将能收到意向者的合作报名';
  protected readonly steps = ['发布需求', '平台审核', '平台匹配资源\n主动推荐', '意向方合作报名', '收到合作报名'];
}
