/*
 * Offers the buttons that albumActions allows for the state of the stored album, and hands each
 * tap to OwnAlbum, which asks the server and reloads. The list is computed from the stored album,
 * so a reload that changes the state changes the buttons too.
 */
import { Component, computed, input } from '@angular/core';
import { albumActions, type OwnAlbum } from './own-album';

/** The bar at the foot of an own album's page: what can be done about it. */
@Component({
  selector: 'app-album-actions',
  template: `
    @if (actions().length) {
      <div class="dock">
        @if (actions().includes('revoke')) {
          <button type="button" class="button full" (click)="of().revoke()">撤销申请</button>
        }
        @if (actions().includes('remove')) {
          <button type="button" class="button" (click)="of().remove()">删除</button>
        }
        @if (actions().includes('edit')) {
          <button type="button" class="button full" (click)="of().edit()">编辑信息</button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class AlbumActions {
  readonly of = input.required<OwnAlbum>();

  protected readonly actions = computed(() => {
    const album = this.of().stored.value();
    // Until an album is here the list is empty, and the bar isn't rendered at all.
    return album ? albumActions(album) : [];
  });
}
