import { Component, inject } from '@angular/core';
import { HttpUtil } from '../../core/http-util';
import { NoMsgComponent } from './no-msg';

/** Has the place of what belongs to a user while nobody is signed in: `<app-sign-in-first />` */
@Component({
  selector: 'app-sign-in-first',
  imports: [NoMsgComponent],
  template: `
    @if (!http.viewer()) {
      <app-no-msg>
        <p>您还没有登录</p>
        <button type="button" class="button main" (click)="http.loginAlert()">去登录</button>
      </app-no-msg>
    }
  `,
  styles: `
    .button {
      margin-top: 0.24rem;
    }
  `,
})
export class SignInFirst {
  protected readonly http = inject(HttpUtil);
}
