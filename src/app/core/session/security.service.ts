import { Injectable } from '@angular/core';
import { ApiResult } from '../api-result';
import { Session } from './session';
import type { UserAccess } from './user-access';

/** The session, and the ways to sign in, to sign up and to a new password. Each of them ends with the user signed in. */
@Injectable({ providedIn: 'root' })
export class SecurityService extends Session {
  /** Has a code sent: 1 for another phone number, 2 to sign in or up, 3 for a new password or leaving a company. */
  getVerifycode(phone: string, aim: 1 | 2 | 3): Promise<ApiResult<{ keyVfCode?: string }>> {
    return this.call('GET', 'user/security/verifycode', { phone, aim });
  }

  doUserRegist(phone: string, passwd: string, verifyCode: string, recommend: string): Promise<ApiResult<UserAccess>> {
    return this.signIn({
      path: 'user/userinfo/userregist',
      method: 'POST',
      fields: { phone, verifyCode, recommend },
      secret: { field: 'passwd', text: passwd },
    });
  }

  /** `wxOpenid` binds the WeChat account that had no user yet. */
  loginByVerifyCode(
    phone: string,
    verifyCode: string,
    terminal: number,
    wxOpenid = '',
  ): Promise<ApiResult<UserAccess>> {
    return this.signIn({
      path: 'user/login/loginbyverifycd',
      method: 'GET',
      fields: { phone, verifyCode, terminal, terminalType: this.terminalType, wxOpenid },
      refreshesHome: true,
    });
  }

  loginByPasswd(phone: string, passwd: string, terminalType: number): Promise<ApiResult<UserAccess>> {
    return this.signIn({
      path: 'user/login/loginbypasswd',
      method: 'POST',
      fields: { phone, terminalType },
      secret: { field: 'passwd', text: passwd },
      refreshesHome: true,
    });
  }

  wechatAuthorLogin(code: string, wxType: number): Promise<ApiResult<UserAccess>> {
    return this.signIn({
      path: 'user/login/weixinauthorlogin',
      method: 'GET',
      fields: { code, wxType, terminalType: this.terminalType },
      refreshesHome: true,
    });
  }

  changePasswdByVerify(phone: string, verifyCode: string, newPasswd: string): Promise<ApiResult<UserAccess>> {
    return this.signIn({
      path: 'user/userinfo/changepasswdbyverify',
      method: 'POST',
      fields: { phone, verifyCode, terminalType: this.terminalType },
      secret: { field: 'newPasswd', text: newPasswd },
    });
  }

  queryCompanyType(type: string): Promise<ApiResult> {
    return this.call('GET', 'commons/staticdata/querystaticdatabytype', { type });
  }

  /** The tree of goods classes. */
  async queryGoodsClass(): Promise<ApiResult> {
    const { data, error } = await this.call('GET', 'commons/staticdata/querygoodsclass', {});
    const isList = Array.isArray(data) && data.length > 0;
    return new ApiResult(isList, data, isList ? undefined : (error ?? ''));
  }

  querybrandbycompanyid(companyId: string): Promise<ApiResult> {
    return this.call('GET', 'company/brandsinfo/querybrandbycompanyid', { companyId });
  }

  selectAllBrandsNewbyBrandId(brandId: string): Promise<ApiResult> {
    return this.call('POST', 'company/brandsshow/selectallbrandsnewbybrandid', { brandId });
  }

  comPareVersion(versionNumber: string): Promise<ApiResult> {
    return this.call('POST', 'commons/version/compareversion', { versionNumber });
  }
}
