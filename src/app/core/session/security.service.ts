import { Injectable } from '@angular/core';
import { type VerifyCodeType } from '../../../api/session';
import type { Given } from '../../../api';
import type { GoodsClass, StaticOption, VersionOffer } from '../../../api/commons';
import type { BrandInfo } from '../../../api/company';
import type { UserAccess } from '../../../api/user';
import { type ApiResult, failed } from '../api-result';
import { Session } from './session';

/** The session, and the ways to sign in, to sign up and to a new password. Each of them ends with the user signed in. */
@Injectable({ providedIn: 'root' })
export class SecurityService extends Session {
  getVerifycode(phone: string, aim: VerifyCodeType): Promise<ApiResult<Given<'user/security/verifycode'>>> {
    return this.ask({ path: 'user/security/verifycode', method: 'GET', params: { phone, aim } });
  }

  /** `recommend` is the phone of whoever has invited the user. */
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

  queryCompanyType(type: string): Promise<ApiResult<StaticOption[]>> {
    return this.ask({ path: 'commons/staticdata/querystaticdatabytype', method: 'GET', params: { type } });
  }

  /** The tree of goods classes. An empty one counts as none. Posted: some platforms hand it to users alone. */
  async queryGoodsClass(): Promise<ApiResult<GoodsClass[]>> {
    const classes = await this.ask({ path: 'commons/staticdata/querygoodsclass', method: 'POST', params: {} });
    return classes.success && !classes.data.length ? failed() : classes;
  }

  querybrandbycompanyid(companyId: string): Promise<ApiResult<Partial<BrandInfo>>> {
    return this.ask({ path: 'company/brandsinfo/querybrandbycompanyid', method: 'POST', params: { companyId } });
  }

  selectAllBrandsNewbyBrandId(brandId: string): Promise<ApiResult<object[]>> {
    return this.ask({ path: 'company/brandsshow/selectallbrandsnewbybrandid', method: 'POST', params: { brandId } });
  }

  comPareVersion(versionNumber: string): Promise<ApiResult<Partial<VersionOffer>>> {
    return this.ask({ path: 'commons/version/compareversion', method: 'POST', params: { versionNumber } });
  }
}
