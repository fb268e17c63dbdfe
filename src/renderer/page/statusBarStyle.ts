import { valueIsConstant, valueIsOneOfAssertions } from '@/shell/values';

type StatusBarStyle = 'default' | 'light-content' | 'dark-content';

export const valueIsStatusBarStyle = valueIsOneOfAssertions([
  valueIsConstant('default'),
  valueIsConstant('light-content'),
  valueIsConstant('dark-content'),
]) as (value: unknown) => value is StatusBarStyle;
