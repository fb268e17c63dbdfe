import { give, given, out, type Steps } from '../../author';
import { changeField } from '../../cards/paymentMethod';
import { controls } from '../../controlIds';
import { hide } from '../../steps';

const { archive } = controls;

export const kept: Steps = [
  changeField('func_9CdmJ4pEnZ9JLpkftw2QMA', archive.changeBoxB, [
    given('func_wtttTVDhmYg7kJSEjCr2zj', hide(archive.changeBoxB)),
  ]),
  changeField('func_oNjUtD2D1J5NaHeGHst7J9', archive.changeBoxC, [
    given('func_wJLN8EMRgWsfj5URLY5zdn', hide(archive.changeBoxC)),
  ]),
  given('func_ettMLLubFwPeTqeDGDXbK', give(out('func_cejkSKQjNiDiv99sFj3Dge'))),
];
