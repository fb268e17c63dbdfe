import { cashChangeField } from '../../cards/paymentMethod';
import { controls } from '../../controlIds';
import { out, returnValue, withId, type Steps } from '../../dsl';
import { hide } from '../../steps';

const { archive } = controls;

export const kept: Steps = [
  cashChangeField('func_9CdmJ4pEnZ9JLpkftw2QMA', archive.changeBoxB, [
    withId('func_wtttTVDhmYg7kJSEjCr2zj', hide(archive.changeBoxB)),
  ]),
  cashChangeField('func_oNjUtD2D1J5NaHeGHst7J9', archive.changeBoxC, [
    withId('func_wJLN8EMRgWsfj5URLY5zdn', hide(archive.changeBoxC)),
  ]),
  withId('func_ettMLLubFwPeTqeDGDXbK', returnValue(out('func_cejkSKQjNiDiv99sFj3Dge'))),
];
