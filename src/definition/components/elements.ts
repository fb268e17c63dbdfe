import type { Button, Container, FlatList, Icon, Image, Page, Text } from '../controlRecords';
import { on, type Steps } from '../dsl';
import type { ControlSource, PageSource, Source } from '../pageSource';
import { back, closeSheet, modify, toggleSideMenu } from '../steps';

import { colourOf, withStyle, type Colour, type Look } from './look';

/** Options for an element: its look, and the members `K` of its control record. */
export type Members<C, K extends keyof Source<C>> = Look & Pick<Source<C>, K>;
export type Common = 'id' | 'label' | 'events' | 'isHidden' | 'isDynamicLoadingEnabled';
export type Child = ControlSource | false | undefined;

const present = (children: readonly Child[]) => children.filter((child) => !!child);

// ---------- the controls themselves

export const view = (
  options: Members<Container, Common | 'foot' | 'isGuarded' | 'backgroundImage' | 'resizeMode'>,
  ...children: Child[]
): ControlSource => ({ tag: 'View', ...withStyle(options), controls: present(children) });

export const row = (options: Parameters<typeof view>[0], ...children: Child[]) =>
  view({ direction: 'row', align: 'center', ...options }, ...children);

export const text = (
  content: string,
  options: Members<Text, Common | 'numberOfLines' | 'heading'> = {},
): ControlSource => ({
  tag: 'text',
  text: content,
  ...withStyle({ size: 16, color: 'black.900', ...options }),
});

/** The title of a page. Screen readers announce it when the page opens. */
export const pageTitle = (content: string, options: Parameters<typeof text>[1] = {}) =>
  text(content, { size: 28, bold: true, heading: 1, ...options });

/** The title of a section. */
export const heading = (content: string, options: Parameters<typeof text>[1] = {}) =>
  text(content, { size: 20, bold: true, heading: 2, ...options });

/** `size` is that of the symbol; `width` and `height` set the area that reacts to touch. */
export const icon = (
  name: string,
  {
    family = 'material',
    ...options
  }: Members<Icon, Common | 'badgeText' | 'name' | 'isGuarded'> & { family?: string } = {},
): ControlSource => {
  const size = options.size ?? 24;
  return {
    tag: 'icon',
    src: { name, family },
    ...withStyle({
      width: size,
      height: size,
      color: 'black.900',
      align: 'center',
      justify: 'center',
      ...options,
      size,
    }),
  };
};

export const iconButton = (name: string, options: Parameters<typeof icon>[1] = {}) =>
  icon(name, { width: 48, height: 48, ...options });

export const picture = (
  src: Image['src'],
  options: Members<Image, Common | 'resizeMode' | 'fallbackIcon'> = {},
): ControlSource => ({
  tag: 'image',
  sourceType: 'image',
  src,
  resizeMode: 'cover',
  ...withStyle(options),
});

const BAG = 'local_mall';
/** A picture from the store. If it is missing or fails to load, a bag icon is shown. */
export const storePicture = (options: Parameters<typeof picture>[1]) =>
  picture(undefined, { background: 'primary.50', fallbackIcon: BAG, ...options });

/** A placeholder behind a product's picture, visible until the picture has loaded. */
export const productGround = (box: Look) =>
  icon(BAG, {
    size: 40,
    color: 'primary.200',
    background: 'primary.50',
    width: undefined,
    height: undefined,
    ...box,
  });

// ---------- buttons

type ButtonOptions = Members<Button, 'id' | 'isHidden' | 'isGuarded'> & { onPress: Steps };

export const button = (label: string, { onPress, ...options }: ButtonOptions): ControlSource => ({
  tag: 'button',
  text: label,
  events: [on('onPress', ...onPress)],
  ...withStyle({
    height: 52,
    radius: 26,
    background: 'primary.500',
    color: 'white',
    size: 16,
    bold: true,
    align: 'center',
    justify: 'center',
    ...options,
  }),
});

export const secondaryButton = (label: string, options: ButtonOptions) =>
  button(label, { background: 'primary.50', color: 'primary.500', ...options });

export const textButton = (label: string, options: ButtonOptions) =>
  button(label, { height: 44, background: 'transparent', color: 'primary.500', ...options });

/**
 * Options for a button that Enter in a field can press. Enter sets the button's `triggeredEvent`,
 * which has to be reset: otherwise a remount would press the button again.
 */
export const pressedByEnter = (id: string, onPress: Steps) => ({
  id,
  onPress: [modify(id, 'triggeredEvent', ''), ...onPress],
});

// ---------- larger pieces

const bar = (left: ControlSource, name: string, right: Child[]) => ({
  tag: 'topNavBar' as const,
  active: true,
  ...withStyle({
    width: '100%',
    height: 56,
    padding: [0, 4],
    justify: 'between',
    align: 'center',
    background: 'white',
  }),
  controls: [row({}, left, pageTitle(name, { size: 20, margin: [0, 0, 0, 4] })), row({}, ...right)],
});

/** A top bar whose back button runs `onBack`. */
export const topBarWithOnBack = (
  onBack: Steps,
  name: string,
  ...right: Child[]
): PageSource['topNavigationBar'] =>
  bar(iconButton('arrow_back', { events: [on('onPress', ...onBack)] }), name, right);

/** A top bar with a back button. */
export const topBar = (name: string, ...right: Child[]) =>
  topBarWithOnBack([back()], name, ...right);

/** A page's side menu, and a top bar with the button that opens it. */
export const menuBar = (name: string, ...right: Child[]) => ({
  sideMenu: true,
  topNavigationBar: bar(
    iconButton('menu', { events: [on('onPress', toggleSideMenu)] }),
    name,
    right,
  ),
});

/** Scrolling content. Fills its parent, unless `options` set a size or `absolute`. */
export const scroll = (options: Look, ...children: Child[]): ControlSource => {
  const inner = { width: '100%', height: '100%' } as const;
  return {
    tag: 'View',
    containerType: 'wrapper',
    scroll: { vertical: true },
    ...withStyle({ ...(!options.absolute && inner), direction: 'column', ...options }),
    controls: [
      { tag: 'View', containerType: 'inner', ...withStyle(inner), controls: present(children) },
    ],
  };
};

/** A row that scrolls sideways. Its `padding` scrolls with the content. */
export const strip = ({ padding, ...options }: Look, ...children: Child[]): ControlSource => ({
  tag: 'View',
  containerType: 'wrapper',
  scroll: { horizontal: true },
  ...withStyle({ width: '100%', direction: 'row', align: 'center', ...options }),
  controls: [
    {
      tag: 'View',
      containerType: 'inner',
      ...withStyle({ ...(padding !== undefined && { padding }) }),
      controls: present(children),
    },
  ],
});

/** A list with a template for its items. A placeholder is shown until a flow fills it. */
export const list = (
  options: Members<FlatList, Common | 'isHorizontal'>,
  template: ControlSource,
): ControlSource => ({
  tag: 'flatList',
  isDynamicLoadingEnabled: true,
  ...withStyle(options),
  controls: [template],
});

export const card = (options: Parameters<typeof view>[0], ...children: Child[]) =>
  view(
    { margin: [12, 16, 0, 16], radius: 20, background: 'white', shadow: 'card', ...options },
    ...children,
  );

/** An icon on a square, at the start of a row. */
export const tile = (name: string) =>
  view(
    {
      width: 44,
      height: 44,
      radius: 14,
      background: 'primary.50',
      align: 'center',
      justify: 'center',
    },
    icon(name, { color: 'primary.500' }),
  );

/** A bar at the bottom edge, 84 px high. Scrolling content above it must end at `bottom: 84`. */
export const bottomBar = (...children: Child[]) =>
  row(
    {
      foot: true,
      absolute: { left: 0, right: 0, bottom: 0 },
      height: 84,
      padding: [0, 16],
      justify: 'between',
      background: 'white',
      shadow: 'bottomBar',
    },
    ...children,
  );

/** The main buttons of a page, at its bottom edge. */
export const bottomButtons = (...children: Child[]) =>
  view({ foot: true, absolute: { right: 24, bottom: 16, left: 24 } }, ...children);

/** A picture above the text of a page. It shrinks in small windows and with large fonts. */
export const pictureAbove = (art: ControlSource, ...words: Child[]) =>
  view(
    { absolute: { top: 0, right: 0, bottom: 0, left: 0 } },
    view({ height: '100%', shrink: 1, justify: 'center' }, art),
    view({ foot: true, padding: [28, 24, 24, 24] }, ...words),
  );

/** A box that grows with its text. The empty view beside it sets the minimum height. */
export const withMinHeight = (height: number, ...children: Child[]) =>
  row(
    { align: 'stretch' },
    view({ height }),
    view({ width: '100%', justify: 'between' }, ...children),
  );

/** The bottom sheet of a page, closed until a flow opens it. Without a `name` it has no title. */
export const sheet = (name: string, ...children: Child[]): PageSource['bottomMenuSheet'] => ({
  tag: 'bottomMenuSheet',
  active: true,
  ...(name && { label: name }),
  ...withStyle({
    width: '100%',
    padding: [12, 16],
    radius: [24, 24, 0, 0],
    background: 'white',
    shadow: 'overlay',
  }),
  controls: present([
    name !== '' &&
      view(
        { padding: [8, 40, 12, 0] },
        heading(name),
        iconButton('close', {
          color: 'black.600',
          absolute: { top: -4, right: -12 },
          events: [on('onPress', closeSheet)],
        }),
      ),
    ...children,
  ]),
});

export const pageStyle = (
  background: Colour = 'white',
  statusBar: Colour = 'white',
): Page['style'] => ({
  background: colourOf(background),
  statusBarColor: colourOf(statusBar),
});
