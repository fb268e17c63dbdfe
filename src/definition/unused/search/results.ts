import { itemProduct } from '../../catalogue/branchColumns';
import { openItem } from '../../catalogue/openProduct';
import { controls } from '../../controlIds';
import { input, item, on, runCallback, withId } from '../../dsl';
import type { Bodies } from '../../processes';
import { fillResults } from '../../search/results';
import { toast, when } from '../../steps';
import { titleCase } from '../../texts';

const { search } = controls;

const openItemInStock = withId(
  'func_nupLeuL1oJX9BW8bszjxRe',
  when(
    itemProduct.inBranch('EXISTENCIA'),
    '>',
    '0',
    [withId('func_vVsVauikqnfwGRetKk6iXj', openItem)],
    [toast('Sin stock', 'long')],
  ),
);

export const bodies: Bodies = {
  renderProducts: [
    fillResults(
      input('Products'),
      {
        [search.item]: {
          props: { isHidden: false },
          events: [on('onPress', openItemInStock)],
        },
        [search.itemPicture]: { props: { backgroundImage: item('URLS256') } },
        [search.itemDescription]: { props: { text: titleCase(item('DESCRIPCION')) } },
      },
      [runCallback('onSuccess')],
    ),
  ],
};
