import { Component, input } from '@angular/core';
import { DirectivesModule } from '../media/directives.module';
import { Price } from '../text/price';
import { PosterCode } from './poster-code';
import type { ShareType } from './share-kinds';
import { type SharedProduct, withoutRecommendation } from './share-texts';

/** A picture of the shared thing between who shares it and the code that leads to it. */
@Component({
  selector: 'app-picture-poster',
  imports: [DirectivesModule, PosterCode, Price],
  templateUrl: './picture-poster.html',
  styleUrls: ['./poster.scss', './picture-poster.scss'],
})
export class PicturePoster {
  readonly kind = input<ShareType>('');
  readonly picture = input('');
  /** A theme's banner in place of the platform's words. */
  readonly banner = input('');
  readonly logo = input('');
  readonly userName = input('');
  readonly userPhoto = input('');
  readonly title = input('');
  readonly digest = input('');
  readonly product = input<SharedProduct>();
  readonly code = input('');

  protected readonly withoutRecommendation = withoutRecommendation;
}
