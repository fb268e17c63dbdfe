import { input, type Steps } from '../../dsl';
import { inCategory, trimmed } from '../../search/filters';

export const kept: Steps = [
  ...inCategory('func_1SB91YvLUT2qbDiayZuocf', 'func_uw3rLzRzEfau9AJK9PpS8n'),
  trimmed('func_ngHPhVzKAgrNvhtijpwpY5', input('query'), input('clear')),
];
