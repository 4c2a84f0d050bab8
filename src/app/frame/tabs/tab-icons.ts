/*
 * Draws the tab bar's icons from pieces of SVG: one drawing per tab, as an outline and filled.
 * TabsPage looks them up by key, so a key renamed here must be renamed there.
 */
import { filled, outline } from '../../shared/icon-drawing';

const HOME = '<path d="m3.5 11 8.5-7.5 8.5 7.5v9.5h-6v-6h-5v6h-6z"/>';
const GRID = '<path d="M4 4h6.5v6.5H4zM13.5 4H20v6.5h-6.5zM4 13.5h6.5V20H4zM13.5 13.5H20V20h-6.5z"/>';
const SHEET = '<path d="M5 3.5h14v17H5z"/>';
/**
 * The tag stays open: TAB_ICONS closes it, in the filled icon after adding a white stroke.
 */
const LINES = '<path d="M8.5 8.5h7M8.5 12h7M8.5 15.5h4"';
const CART = '<path d="M6.3 7h14.2l-2.7 8.5H8.5z"/>';
/**
 * The handle is an open line; its own fill of none overrides an inherited one.
 */
const WHEELS =
  '<path fill="none" d="M2.5 4h3l3 11.5h9.3"/><circle cx="10" cy="19.5" r="1.2"/><circle cx="17" cy="19.5" r="1.2"/>';
const PERSON = '<circle cx="12" cy="8" r="4.2"/><path d="M3.8 20.5c.8-4.5 4-6.5 8.2-6.5s7.4 2 8.2 6.5z"/>';

/** Drawn in one line weight; the chosen tab's is filled. */
export const TAB_ICONS = {
  nav_icon_TabBar_home: outline(HOME),
  nav_icon_TabBar_home_pressed: filled(HOME),
  nav_icon_TabBar_desktop: outline(GRID),
  nav_icon_TabBar_desktop_pressed: filled(GRID),
  'icon-information': outline(`${SHEET}${LINES}/>`),
  'icon-information-h': filled(`${SHEET}${LINES} stroke="white"/>`),
  nav_icon_TabBar_Order: outline(CART + WHEELS),
  nav_icon_TabBar_Order_pressed: filled(CART + WHEELS),
  nav_icon_TabBar_porfile: outline(PERSON),
  nav_icon_TabBar_porfile_pressed: filled(PERSON),
};
