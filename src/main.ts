/*
 * Starts the client. The Chinese locale data is registered before the bootstrap, so that the first
 * page can already format with it.
 */
import { registerLocaleData } from '@angular/common';
import zh from '@angular/common/locales/zh';
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app/app.component';
import { appConfig } from './app/app.config';
import { standInForMissing } from './app/shared/media/no-picture';

registerLocaleData(zh);
standInForMissing();

bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => console.error(error));
