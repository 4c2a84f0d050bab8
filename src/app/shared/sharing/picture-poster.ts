import { Component, Input } from '@angular/core';
import { DirectivesModule } from '../media/directives.module';
import { Price } from '../text/price';
import { PosterCode } from './poster-code';
import type { ShareKind } from './share-kinds';
import { readProduct, withoutRecommendation } from './share-texts';

/** A picture of the shared thing between who shares it and the code that leads to it. */
@Component({
  selector: 'app-picture-poster',
  imports: [DirectivesModule, PosterCode, Price],
  templateUrl: './picture-poster.html',
  styleUrls: ['./poster.scss', './picture-poster.scss'],
})
export class PicturePoster {
  @Input() kind: ShareKind = '';
  @Input() picture = '';
  /** A theme's banner in place of the platform's words. */
  @Input() banner = '';
  @Input() logo = '';
  @Input() userName = '';
  @Input() userPhoto = '';
  @Input() title = '';
  @Input() digest = '';
  @Input() product?: ReturnType<typeof readProduct>;
  @Input() code = '';

  protected readonly withoutRecommendation = withoutRecommendation;
}
