import { Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalController } from '@ionic/angular/modal-controller';
import { DemandPopComponent, type PopKey } from '../shared/demand-pop/demand-pop.component';
import { PageHeader } from '../shared/page-header/page-header';
import { publishChooser } from '../shared/publications/publish-chooser/publish-chooser';
import { RegionPicker } from '../shared/regions/region-picker';
import { StaticLists } from '../shared/static-lists';

/** A form whose rows are filled by the multi-select pop-up and the region picker. */
@Component({
  selector: 'app-form',
  imports: [DemandPopComponent, IonContent, PageHeader, RegionPicker],
  template: `
    <app-page-header title="注册信息"><button slot="end" (click)="publish()">发布</button></app-page-header>
    <ion-content>
      <div class="form">
        @for (row of rows; track row.key) {
          <button type="button" class="field" (click)="choose(row)">
            <label>{{ row.label }}</label>
            <span [class.hint]="!row.text">{{ row.text || '请选择' }}</span>
          </button>
        }
        <div class="field">
          <label>所在地区</label><app-region-picker [(value)]="place" (picked)="names = $event" />
        </div>
      </div>
      <p class="note">{{ place }} {{ names }}</p>
    </ion-content>
    <demand-pop />
  `,
})
export default class FormPage {
  private readonly pop = viewChild.required(DemandPopComponent);
  private readonly lists = inject(StaticLists);
  private readonly modals = inject(ModalController);
  private readonly reasons = ['质量问题', '发错货', '不想要了'].map((name, value) => ({ name, value }));

  protected place = '330000-330100-330106';
  protected names = '';
  protected readonly rows: { key: PopKey; label: string; text: string; list?: string }[] = [
    { key: 'designStyle', label: '风格', text: '通勤  甜美', list: 'design_style' },
    { key: 'hotPrice', label: '价位段', text: '', list: 'rang_price_ss' },
    { key: 'coopType', label: '合作方式', text: '' },
    { key: 'reasonForRefund', label: '退款原因', text: '' },
  ];

  protected async choose(row: (typeof this.rows)[number]): Promise<void> {
    const options = row.list ? this.lists.options(row.list) : row.key === 'reasonForRefund' ? this.reasons : [];
    const names = await this.pop().choose(row.key, row.text, options);
    if (names) row.text = names.join(' ');
  }

  protected async publish(): Promise<void> {
    await (await this.modals.create(publishChooser)).present();
  }
}
