/*
 * Holds the SVG shapes of the home tab's icons and passes each through outline once, when the
 * module loads.
 */
import { outline } from '../../shared/icon-drawing';

const BELL =
  '<path d="M12 3.5c-3.4 0-5.7 2.5-5.7 5.9 0 4-1.3 5.4-2.3 7.1h16c-1-1.7-2.3-3.1-2.3-7.1 0-3.4-2.3-5.9-5.7-5.9z"/>' +
  '<path d="M9.5 19.5c.5.9 1.4 1.4 2.5 1.4s2-.5 2.5-1.4"/>';
/**
 * The first path is the headband with the microphone arm, the second the two ear cups, mirrored
 * left and right.
 */
const HEADSET =
  '<path d="M4.2 14v-2.2a7.8 7.8 0 0 1 15.6 0V14M19.5 19.5c0 1.2-1 1.8-2.5 1.8h-3.5"/>' +
  '<path d="M4.2 13.2h1.6c.8 0 1.4.6 1.4 1.4v3.5c0 .8-.6 1.4-1.4 1.4h-.3c-.8 0-1.4-.6-1.4-1.4zM19.8 13.2h-1.6c-.8 0-1.4.6-1.4 1.4v3.5c0 .8.6 1.4 1.4 1.4h.3c.8 0 1.4-.6 1.4-1.4z"/>';

export const HOME_ICONS = {
  bell: outline(BELL),
  headset: outline(HEADSET),
  onward: outline('<path d="m9 5 7 7-7 7"/>'),
  scan: outline('<path d="M4 8.5V4h4.5M15.5 4H20v4.5M20 15.5V20h-4.5M8.5 20H4v-4.5M4 12h16"/>'),
  search: outline('<circle cx="10.5" cy="10.5" r="6.7"/><path d="m15.5 15.5 5 5"/>'),
};
