import { v1 } from 'uuid';

/** Orders and other new items have their keys from here. */
export const uuidV1Builder = () => () => v1();
