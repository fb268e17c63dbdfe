import { on, type Steps } from '../author';
import type { Container, FlatList, Icon, Image, Page, Text } from '../controlRecords';
import type { ControlSource, PageSource, Source } from '../pageSource';
import { back, closeSheet, modify, toggleSideMenu } from '../steps';

import { colourOf, withStyle, type Colour, type Look } from './look';

/** Members of a control that pages give beside its look. */
export type Members<C, K extends keyof Source<C>> = Look & Pick<Source<C>, K>;
export type Common = 'id' | 'label' | 'events' | 'isHidden' | 'isDynamicLoadingEnabled';
export type Child = ControlSource | false | undefined;

const present = (children: readonly Child[]) => children.filter((child) => !!child);

// ---------- the controls themselves

export const view = (
  options: Members<Container, Common | 'foot' | 'backgroundImage' | 'resizeMode'>,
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

/** What a page is about: it is announced by its first heading. */
export const pageTitle = (content: string, options: Parameters<typeof text>[1] = {}) =>
  text(content, { size: 28, bold: true, heading: 1, ...options });

/** What a part of a page is about. */
export const heading = (content: string, options: Parameters<typeof text>[1] = {}) =>
  text(content, { size: 20, bold: true, heading: 2, ...options });

/** `size` is the glyph's, `width` and `height` make the part that takes the touch. */
export const icon = (
  name: string,
  {
    family = 'material',
    ...options
  }: Members<Icon, Common | 'badgeText' | 'name'> & { family?: string } = {},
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

export const touchIcon = (name: string, options: Parameters<typeof icon>[1] = {}) =>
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
/** A picture of the store's own: where it does not load, the place keeps a sign of what it is. */
export const storePicture = (options: Parameters<typeof picture>[1]) =>
  picture(undefined, { background: 'primary.50', fallbackIcon: BAG, ...options });

/** Lies beneath the picture of a product, for as long as there is none to see. */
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

type ButtonOptions = Look & Pick<Source<Text>, 'id' | 'isHidden'> & { onPress: Steps };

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

export const softButton = (label: string, options: ButtonOptions) =>
  button(label, { background: 'primary.50', color: 'primary.500', ...options });

export const textButton = (label: string, options: ButtonOptions) =>
  button(label, { height: 44, background: 'transparent', color: 'primary.500', ...options });

/** For a button that fields press, too; it must not be pressed again when it is drawn anew. */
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

/** The bar of a page that is left in a way of its own. */
export const leavingBar = (
  leave: Steps,
  name: string,
  ...right: Child[]
): PageSource['topNavigationBar'] =>
  bar(touchIcon('arrow_back', { events: [on('onPress', ...leave)] }), name, right);

/** The bar of a page, with the way back. */
export const topBar = (name: string, ...right: Child[]) => leavingBar([back()], name, ...right);

/** The bar of a page that the side menu leads to. */
export const menuBar = (name: string, ...right: Child[]): PageSource['topNavigationBar'] =>
  bar(touchIcon('menu', { events: [on('onPress', toggleSideMenu)] }), name, right);

/** Content that scrolls; it fills its parent unless it gets a size or a place. */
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

/** A row that scrolls sideways; `padding` scrolls with it. */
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

/** A list with one template for its items; it shows them once a flow has filled it. */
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

/** The leading mark of a row. */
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

/** Stands above the edge; what scrolls ends 84 above it. */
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

/** The main ways on, at the lower edge of a page. */
export const foot = (...children: Child[]) =>
  view({ foot: true, absolute: { right: 24, bottom: 16, left: 24 } }, ...children);

/** A picture above the words of a page; low windows and large letters leave it less room. */
export const pictureAbove = (art: ControlSource, ...words: Child[]) =>
  view(
    { absolute: { top: 0, right: 0, bottom: 0, left: 0 } },
    view({ height: '100%', shrink: 1, justify: 'center' }, art),
    view({ foot: true, padding: [28, 24, 24, 24] }, ...words),
  );

/** A box as high as its text needs, and at least as high as the strut beside it. */
export const atLeast = (height: number, ...children: Child[]) =>
  row(
    { align: 'stretch' },
    view({ height }),
    view({ width: '100%', justify: 'between' }, ...children),
  );

/** The bottom sheet of a page, closed until a flow opens it; content of its own has no title. */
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
        touchIcon('close', {
          color: 'black.600',
          absolute: { top: -4, right: -12 },
          events: [on('onPress', closeSheet)],
        }),
      ),
    ...children,
  ]),
});

/** What all pages have in common. */
export const pageStyle = (
  background: Colour = 'white',
  statusBar: Colour = 'white',
): Page['style'] => ({
  background: colourOf(background),
  statusBarColor: colourOf(statusBar),
});
