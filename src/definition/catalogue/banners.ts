import { getDataDB } from '../builtInFunctions';
import { controls } from '../controlIds';
import { call, dbPath, input, result, type Steps } from '../dsl';
import { processes, type Bodies } from '../processes';
import { hide, ifEmpty, modify, set, show } from '../steps';

import { openCategory } from './categories';

const { home } = controls;

export const BANNERS = [home.banner1, home.banner2, home.banner3, home.banner4, home.banner5];

export const bodies: Bodies = {
  openBanner: [openCategory('CATEGORIA', input('BannerID'))],
};

/** If there is no data, hides the banners unless some are already shown. */
const withoutBanners = [ifEmpty(input('DATA_BANNER'), [hide(home.banners)])];

export const showBanners: Steps = [
  getDataDB(
    { pathOnDb: dbPath(['BannerDivision', 'root']), timeToRefresh: '900', isRealTime: false },
    {
      onNoData: withoutBanners,
      errorProcess: withoutBanners,
      successProcess: [
        show(home.banners),
        set('DATA_BANNER', result()),
        ...BANNERS.flatMap((banner, index) => [
          // the store may have fewer banners than the page has room for
          ifEmpty(result(`Banner${index + 1}`), [hide(banner)], [show(banner)]),
          modify(banner, 'src', result(`Banner${index + 1}`)),
          modify(banner, 'label', result(`BannerID${index + 1}`)),
        ]),
      ],
    },
  ),
];

/** Runs when a banner is pressed. `number` starts at 1. */
export const openBanner = (number: number): Steps => [
  call(processes.openBanner, {
    BannerID: input('DATA_BANNER', `BannerID${number}`),
    Tipo: input('DATA_BANNER', `Tipo${number}`),
  }),
];
