import { TestBed } from '@angular/core/testing';
import { appShell } from '../phone/app-shell';
import { type ApiResult, succeeded } from './api-result';
import { Dialogs } from './dialogs';
import { NativeService } from './native.service';
import { SecurityService } from './session/security.service';

const newer = { result: 'true', returnUrl: 'https://…', versionDesc: '更快' };
const must = { ...newer, returnCode: 'app_update_state_must' };
const forced = { subHeader: '当前版本必须升级才能继续使用', backdropDismiss: false };

it.each<[string, string, boolean, object, object[]]>([
  ['in a browser', '', false, must, []],
  ['in a browser, when asked', '', true, must, []],
  ['where a newer one is needed', '3.1.4', false, must, [forced]],
  ['where there is a newer one', '3.1.4', false, newer, [{ subHeader: '发现新版本，是否立即升级？' }]],
  ['with the latest', '3.1.5', false, {}, []],
  ['with the latest, when asked', '3.1.5', true, {}, [{ subHeader: '当前已经是最新版本3.1.5' }]],
])('a version check %s', async (_, version, isAsked, offer, alerts) => {
  vi.spyOn(appShell, 'version').mockResolvedValue(version);
  const comPareVersion = vi.fn(async (): Promise<ApiResult<object>> => succeeded(offer));
  const alert = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: SecurityService, useValue: { comPareVersion } },
      { provide: Dialogs, useValue: { alert } },
    ],
  });
  await TestBed.inject(NativeService).detectionUpgrade(isAsked);
  expect(comPareVersion).toHaveBeenCalledTimes(version ? 1 : 0);
  expect(alert.mock.calls.flat()).toMatchObject(alerts);
});
