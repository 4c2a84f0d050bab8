/*
 * Lays out the routes of the messages section: one outlet page, with the message centre and the
 * chat as children whose code is loaded on the first visit.
 */
import { Component, NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { InnerPagesDirective } from '../shared/inner-pages.directive';

/** Holds the message centre and the chat. */
@Component({
  selector: 'app-message',
  imports: [InnerPagesDirective, IonRouterOutlet],
  template: '<ion-router-outlet innerPages />',
})
export class MessagePage {}

/**
 * An empty path is a prefix of every address, so `full` limits the redirect to the bare one.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: MessagePage,
        children: [
          { path: '', pathMatch: 'full', redirectTo: '/tabs/index' },
          {
            path: 'all-message',
            loadChildren: () => import('./centre/all-message.page').then((m) => m.AllMessagePageModule),
          },
          {
            path: 'WebChatPage',
            // `Talk` checks for this path before it gives up a lost message, so both must change
            // together.
            loadChildren: () => import('./chat/web-chat.page').then((m) => m.WebChatPageModule),
          },
        ],
      },
    ]),
  ],
})
export class MessagePageModule {}
