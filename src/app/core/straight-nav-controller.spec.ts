/*
 * Goes back while a lazy page is still loading, and expects to land one page below the last one
 * that was shown. The real router runs with the toolkit's controller replaced, so the step passes
 * through the browser history that the controller counts.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Pages } from './pages';
import { StraightNavController } from './straight-nav-controller';

@Component({ template: '' })
class Page {}

it('goes back one page from where the next one is still on its way', async () => {
  // This promise never settles, so the navigation to the slow page can only end by being
  // overtaken.
  const load = vi.fn(() => new Promise<never>(() => undefined));
  TestBed.configureTestingModule({
    providers: [
      { provide: NavController, useClass: StraightNavController },
      provideRouter([
        { path: 'slow', loadComponent: load },
        { path: '**', component: Page },
      ]),
    ],
  });
  const router = TestBed.inject(Router);
  const pages = TestBed.inject(Pages);
  router.initialNavigation();
  for (const path of ['/tabs/index', '/list', '/item']) await router.navigateByUrl(path);
  void router.navigateByUrl('/slow');
  // Going back earlier might find no navigation under way to give up.
  await expect.poll(() => load).toHaveBeenCalled();
  await pages.back();
  // It stays there.
  await new Promise((done) => setTimeout(done, 50));
  expect(router.url).toBe('/list');
});
