import { leaves, logo } from '../../cloud/pictures/brand';
import { green } from '../../cloud/pictures/colours';
import { drawing } from '../../cloud/pictures/drawing';

import { at } from './things';

const ground = `<rect width="256" height="256" fill="${green}"/>`;
/** Centres the leaves, whose own centre is at (32, 33). */
const centredLeaves = (scale: number, left?: string) =>
  at(128 - 32 * scale, 128 - 33 * scale, scale, leaves(left));

export const launcherIcon = () => drawing(256, 256, ground + centredLeaves(2.6));
/** The icon for Android, which shows it on white and may crop it to the middle two thirds. */
export const adaptiveForeground = () => drawing(256, 256, centredLeaves(1.9, green));
export const favicon = () =>
  drawing(
    256,
    256,
    `<rect width="256" height="256" rx="56" fill="${green}"/>${centredLeaves(3.3)}`,
  );
/** Android only uses the shape of this icon and colours it itself. */
export const notification = () => drawing(256, 256, centredLeaves(3.8));
export const splash = () => drawing(256, 256, ground + logo(128, 140, 1));

/** Shown in place of a video that has no URL. */
export const videoPlaceholder = () =>
  drawing(
    320,
    180,
    `<rect width="320" height="180" fill="#1D2421"/><circle cx="160" cy="90" r="34" fill="#3F4542"/>
    <path d="M150 72v36l30-18z" fill="#FFFFFF"/>`,
  );
