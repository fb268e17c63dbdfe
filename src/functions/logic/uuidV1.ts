import { v1 } from 'uuid';

export const uuidV1Builder = () => () => v1();
