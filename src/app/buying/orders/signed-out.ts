import { Component, inject } from '@angular/core';
import { HttpUtil } from '../../core/http-util';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { SignInQuestion } from './sign-in-question';

/** Has the place of orders while nobody is signed in. */
@Component({
  selector: 'app-signed-out',
  imports: [NoMsgModule],
  template: `
    @if (!http.viewer()) {
      <app-no-msg>
        <p>您还没有登录</p>
        <button type="button" class="button main" (click)="question.signIn()">去登录</button>
      </app-no-msg>
    }
  `,
  styles: `
    .button {
      margin-top: 0.24rem;
    }
  `,
})
export class SignedOut {
  protected readonly http = inject(HttpUtil);
  protected readonly question = inject(SignInQuestion);
}
