import { answer, input, item, on } from '../../author';
import { openItemInStock } from '../../catalogue/openProduct';
import { controls } from '../../controlIds';
import type { Bodies } from '../../processes';
import { fillResults } from '../../search/results';
import { titleCase } from '../../texts';

const { search } = controls;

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
      [answer('onSuccess')],
    ),
  ],
};
