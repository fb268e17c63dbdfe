import { leaves, logo } from '../../cloud/pictures/brand';
import { green } from '../../cloud/pictures/colours';
import { drawing } from '../../cloud/pictures/drawing';

import { at } from './things';

const ground = `<rect width="256" height="256" fill="${green}"/>`;
/** The leaves are 59 wide, from 6 to 60 high: this puts their middle into the middle. */
const centredLeaves = (scale: number) => at(128 - 32 * scale, 128 - 33 * scale, scale, leaves());

export const launcherIcon = () => drawing(256, 256, ground + centredLeaves(2.6));
/** Android may crop all but the middle two thirds. */
export const adaptiveForeground = () => drawing(256, 256, centredLeaves(1.9));
export const favicon = () =>
  drawing(
    256,
    256,
    `<rect width="256" height="256" rx="56" fill="${green}"/>${centredLeaves(3.3)}`,
  );
export const splash = () => drawing(256, 256, ground + logo(128, 140, 1));
