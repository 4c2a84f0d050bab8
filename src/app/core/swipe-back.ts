interface SwipeHandler {
  canStart(): boolean;
}

const guarded = new WeakSet<SwipeHandler>();

/**
 * The toolkit's swipe from the edge closes a page without asking its back button: it rests where `mayClose` says no.
 * Outlets get their handlers by and by, so they are looked at when a finger comes down.
 */
export function guardSwipes(mayClose: () => boolean): void {
  const guard = () => {
    for (const { swipeHandler } of document.querySelectorAll<Element & { swipeHandler?: SwipeHandler }>(
      'ion-router-outlet',
    )) {
      if (!swipeHandler || guarded.has(swipeHandler)) continue;
      guarded.add(swipeHandler);
      const { canStart } = swipeHandler;
      swipeHandler.canStart = () => mayClose() && canStart();
    }
  };
  addEventListener('touchstart', guard, { capture: true, passive: true });
}
