/*
 * Supplies the fixed title, introduction and five steps for publishing an activity, and leaves the
 * whole display to `PublishGuide`, which takes them as inputs.
 */
import { Component } from '@angular/core';
import { PublishGuide } from './guide';

@Component({
  selector: 'app-active-publish-guide',
  imports: [PublishGuide],
  template: `<app-publish-guide title="发布活动指南" [about]="about" [steps]="steps" />`,
})
export default class ActivePublishGuidePage {
  protected readonly about =
    '可发布活动信息，如：订货会、论坛、会展以及其它活动；发布后，平台将自动匹配资源进行主动推送给对方，意向者可以报名参加（由发布者自行设定是否允许报名），您将能收到对方报名';
  protected readonly steps = ['发布活动', '平台审核', '平台匹配资源\n主动推荐', '意向者报名\n（可选）', '收集报名'];
}
