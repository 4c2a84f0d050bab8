import { inject, Injectable } from '@angular/core';
import { HttpUtil } from '../../core/http-util';
import { keptByName } from '../../core/own-storage';
import { readJson } from '../../shared/text/json';

interface Entry {
  programId: string;
  /** In whole percent. */
  progress: string;
}

/** How far the signed-in user has played the programs of an album. This phone alone knows it, for each user. */
@Injectable({ providedIn: 'root' })
export class PlayProgress {
  private readonly http = inject(HttpUtil);

  /** In percent, by the ids of programs. */
  of(albumId: string): Record<string, number> {
    return Object.fromEntries(
      this.entries(albumId).map(({ programId, progress }) => [programId, Math.round(Number(progress)) || 0]),
    );
  }

  save(albumId: string, programId: string, percent: number): void {
    const key = this.keyOf(albumId);
    if (!key) return;
    const data = this.entries(albumId);
    const entry = { programId, progress: percent.toFixed(0) };
    const place = data.findIndex((one) => one.programId === programId);
    if (place < 0) data.push(entry);
    else data[place] = entry;
    keptByName.write(key, JSON.stringify({ data }));
  }

  private entries(albumId: string): Entry[] {
    const key = this.keyOf(albumId);
    const data = key && readJson<{ data: Entry[] }>(keptByName.read(key))?.data;
    return Array.isArray(data) ? data : [];
  }

  /** Empty for visitors, of whom nothing is kept. */
  private keyOf(albumId: string): string {
    const userId = this.http.viewer();
    return userId && userId + albumId;
  }
}
