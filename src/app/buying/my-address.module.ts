import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import MyAddressEditPage from './addresses/my-address-edit.page';
import MyAddressManagePage from './addresses/my-address-manage.page';
import MyAddressSelectPage from './addresses/my-address-select.page';
import MyAddressComponent from './addresses/my-address.page';

/** The address book. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: MyAddressComponent,
        children: [
          { path: 'my-address-select', component: MyAddressSelectPage },
          { path: 'my-address-manage', component: MyAddressManagePage },
          { path: 'my-address-edit', component: MyAddressEditPage },
        ],
      },
    ]),
  ],
})
export class MyAddressModule {}
