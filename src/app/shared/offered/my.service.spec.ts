/*
 * Checks that three MyService calls hand on whatever data a successful answer carries, without
 * parsing it: the text '{"a":1}' stays a text and an object stays an object.
 */
import { TestBed } from '@angular/core/testing';
import { MyService } from './my.service';
import { FakePlatform, started } from '../../core/testing/fake-platform';

afterEach(async () => {
  await started();
  vi.unstubAllGlobals();
});

it.each([
  ['user/userinfo/modifyuserinformation', (my: MyService) => my.modifyUserInformation('userName', '王芳')],
  ['user/userinfo/changeuserphone', (my: MyService) => my.changeUserPhone('u1', '1', '2', '3', '')],
  ['user/companyinfo/querycompanyinfobycompanyid', (my: MyService) => my.queryCompanyinfoByCompanyId('c1')],
])('%s may be answered with anything', async (path, call) => {
  // Shared with the fake platform and refilled on each round, so one service instance meets four
  // answers in turn.
  const answers: Record<string, object> = {};
  new FakePlatform(answers);
  for (const data of ['修改成功', '', '{"a":1}', { a: 1 }]) {
    answers[path] = { flag: 'true', data };
    expect(await call(TestBed.inject(MyService))).toMatchObject({ success: true, data });
  }
});
