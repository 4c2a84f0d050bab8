import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import LoginPage from './sign-in/login.page';
import MsgLoginPage from './sign-in/msg-login.page';
import PhoneRegisterPage from './sign-in/phone-register.page';
import RecoverPasswordPage from './sign-in/recover-password.page';
import SecurityPage from './sign-in/security.page';

/** The pages by which people sign in, register and recover their password. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: SecurityPage,
        children: [
          { path: 'login', component: LoginPage },
          { path: 'msg-login', component: MsgLoginPage },
          { path: 'phone-register', component: PhoneRegisterPage },
          { path: 'recover-password', component: RecoverPasswordPage },
          { path: '**', redirectTo: 'login' },
        ],
      },
    ]),
  ],
})
export class SecurityModule {}
