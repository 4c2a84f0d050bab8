import { type AnimationBuilder, createAnimation, type TransitionOptions } from '@ionic/core/components';

const DURATION = 350;
/** The toolkit reckons with this one when a swipe is let go half-way. */
const EASING = 'cubic-bezier(0.32, 0.72, 0, 1)';

const HERE = 'translateX(0)';
const ASIDE = 'translateX(100%)';
const BELOW = 'translateX(-30%)';
const SHADOW = '0 0 0.4rem rgb(0 0 0 / 12%)';

/**
 * A page slides over the one that opened it, with all that is on it. The toolkit's own movement leaves title bars and
 * docks standing where they aren't its own, and is loaded when the first page opens, which can fail.
 */
export const pageTransition: AnimationBuilder = (_outlet: unknown, options: TransitionOptions) => {
  const { enteringEl, leavingEl, direction, duration } = options;
  const entering = createAnimation().addElement(enteringEl).beforeRemoveClass('ion-page-invisible');
  const leaving = createAnimation().addElement(leavingEl!);
  const isBack = direction === 'back';
  entering.fromTo('transform', isBack ? BELOW : ASIDE, HERE);
  leaving.fromTo('transform', HERE, isBack ? ASIDE : BELOW);
  const upper = isBack ? leaving : entering;
  upper.beforeStyles({ 'box-shadow': SHADOW }).afterClearStyles(['box-shadow']);
  return createAnimation()
    .duration(duration || DURATION)
    .easing(EASING)
    .fill('both')
    .addAnimation([entering, leaving]);
};
