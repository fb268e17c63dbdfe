import type { ControlTag } from '@/shell/appState/controlTag';

// ---------- values ----------
export type Num = number | string; // a number, or a text that getNumberFromUnknown reads ("0.007", "2")
export type Flag = boolean; // any value works: 0, "", null and undefined are off, but the text "false" is ON
export type FunctionIds = string[]; // ids of function records, run in this order
export interface ComplexUnit {
  unit?: 'px' | '%';
  value: Num;
} // any unit except "%" means px
export type Size = ComplexUnit | number | string; // texts must be plain numbers: "100%" counts as 0, so write { unit: '%', value: 100 }
export type Shade =
  '50' | '100' | '200' | '300' | '400' | '500' | '600' | '700' | '800' | '900' | 'A100' | 'A700';
export type ColorSpec =
  | { type: 'custom'; value: string } // "#1a2b3c", "white" or "transparent"; an `alpha` next to `value` is ignored
  | {
      type: 'palette';
      value: {
        base: 'primary' | 'secondary' | 'black';
        shade: Shade | number;
        alpha?: number | null;
      };
    };
export type FontSize = Num | ComplexUnit; // a number or px is absolute, "%" is relative to the definition's fontSize (16 by default)
export interface Route {
  origin?: Partial<LatLng>;
  destination?: Partial<LatLng>;
  width?: Num;
  color?: ColorSpec;
}
export interface LatLng {
  latitude: Num;
  longitude: Num;
} // a coordinate is invalid if it is exactly 0, or a text with spaces, "+" or an exponent
export type PictureSource = string | { fileName: string }; // a URL | one of the pictures that ship with the app
export type ResizeMode = 'cover' | 'contain' | 'stretch' | 'center' | 'repeat';

export interface ControlEvent<T extends string = string> {
  id: string /* "evn_" and 22 characters */;
  type: T;
  process: FunctionIds;
}

// ---------- style, which `useAppAtomStyleFromControlStyle` converts for React Native ----------
export interface ControlStyle {
  width?: Size;
  height?: Size; // 0 = not set
  heightAuto?: Flag; // the height follows the content
  minWidth?: Size;
  maxWidth?: Size;
  minHeight?: Size;
  maxHeight?: Size; // minimum and maximum sizes have no effect on View, button and image
  paddingTop?: Size;
  paddingRight?: Size;
  paddingBottom?: Size;
  paddingLeft?: Size;
  marginTop?: Size;
  marginRight?: Size;
  marginBottom?: Size;
  marginLeft?: Size;
  borderTopWidth?: Size;
  borderRightWidth?: Size;
  borderBottomWidth?: Size;
  borderLeftWidth?: Size;
  borderTopLeftRadius?: Size;
  borderTopRightRadius?: Size;
  borderBottomLeftRadius?: Size;
  borderBottomRightRadius?: Size;
  borderStyle?: 'solid' | 'dashed' | 'dotted';
  background?: ColorSpec;
  borderColor?: ColorSpec;
  color?: ColorSpec;
  shadowColor?: ColorSpec;
  flexDirection?: 'row' | 'row-reverse' | 'column' | 'column-reverse';
  justifyContent?:
    'flex-start' | 'center' | 'flex-end' | 'space-between' | 'space-around' | 'space-evenly';
  alignItems?: 'flex-start' | 'center' | 'flex-end' | 'stretch';
  position?: 'relative' | 'absolute';
  top?: Size;
  right?: Size;
  bottom?: Size;
  left?: Size;
  zIndex?: number; // in containers at most 10; 0 = not set
  flexShrink?: number; // only for containers
  shadowOffset?: { width: number; height: number };
  shadowOpacity?: number;
  shadowRadius?: number;
  elevation?: number;
  fontSize?: FontSize;
  fontFamily?: string /* takes precedence over the app's font */;
  fontWeight?: 'normal' | 'bold' | string /* on Android only "bold" is bold */;
  fontStyle?: 'normal' | 'italic';
  textAlign?: 'left' | 'center' | 'right';
  textDecoration?: 'line-through' | 'underline' | 'none' | '';
}

// ---------- common to all controls ----------
export interface ControlBase<Tag extends `${ControlTag}`, Ev extends string> {
  id: string; // unique over ALL pages and menus: version-1 UUID or 22 base-58 characters
  tag: Tag; // case-sensitive
  controls?: (Control | string)[]; // children in drawing order, as whole records; the app also reads ids, a newer format
  style?: ControlStyle;
  events?: ControlEvent<Ev>[];
  isHidden?: Flag; // hides the control and its children
  isDynamicLoadingEnabled?: Flag; // shows a placeholder until a step changes or fills this control
  label?: string; // for screen readers, if no text says what the control is for
  isChosen?: Flag; // for screen readers: the selected one of several buttons; does not change its look
  triggeredEvent?: string; // only set at run time, by `triggerEvent`
  T?: 1; // marks records in a newer format, which no page uses
  name?: Num; // flows read it with `iterateChildren`, such as "1" to "5" for rating stars
}

// ---------- page and menus ----------
export interface Page extends ControlBase<'page', 'onLoad' | 'onFirstLoad'> {
  unused?: true; // no page opens it, so it is not packed into the app
  initialPage?: Flag; // set on exactly one page; if several have it, the smallest page id wins
  style?: Pick<
    ControlStyle,
    | 'background'
    | 'flexDirection'
    | 'justifyContent'
    | 'alignItems'
    | 'paddingTop'
    | 'paddingRight'
    | 'paddingBottom'
    | 'paddingLeft'
  > & { statusBarColor?: ColorSpec }; // other styles are ignored
  statusBarHidden?: Flag;
  statusBarStyle?: 'default' | 'light-content' | 'dark-content';
  rotation?: boolean; // true = portrait, false = free, undefined = unchanged
  avoidKeboard?: Flag; // the app uses this spelling
  backgroundImage?: string;
  resizeMode?: ResizeMode;
  topNavigationBar?: Container & { tag: 'topNavBar'; active?: Flag };
  bottomMenuSheet?: BottomMenuSheet;
  sideMenu?: Flag; // the app's side menu may open over this page
  drawnFirst?: true; // drawn before its first `onLoad` runs, so it must look right without data
  showsPrices?: true; // runs `onLoad` again if the shopper returns to the app after more than an hour
  label?: string; // for screen readers when the page opens; by default its first heading
}
export interface BottomMenuSheet extends ControlBase<'bottomMenuSheet', never> {
  active?: Flag;
} // only opens if `active`; has no events
export interface SideMenu
  extends ControlBase<'sideMenu', never>, Pick<Page, 'statusBarHidden' | 'statusBarStyle'> {
  style: ControlStyle & { width: ComplexUnit; statusBarColor?: ColorSpec };
} // stored as `menus.sideMenu`; the width must be a `ComplexUnit`

// ---------- containers and lists ----------
export interface Container extends ControlBase<
  'View' | 'topNavBar',
  | 'onLoad'
  | 'onPress'
  | 'onLongPress'
  | 'onPressOut'
  | 'onScrollBeginDrag'
  | 'onScrollEndDrag' /* with the scroll offset; set both on the wrapper */
> {
  containerType?: 'wrapper' | 'inner'; // wrapper: a row that defines scrolling and layout; inner: its only child, with the content
  isGuarded?: Flag; // as in `Button`; needs an `onPress` from the start
  foot?: Flag; // at the lower edge of the page; toasts are shown above it
  scroll?: { vertical?: Flag; horizontal?: Flag }; // set on the wrapper, but scrolls the Views directly inside it
  backgroundImage?: string;
  resizeMode?: ResizeMode;
}
export interface ItemFrame {
  alignItems?: ControlStyle['alignItems'];
  flexDirection?: ControlStyle['flexDirection'];
  justifyContent?: ControlStyle['justifyContent'];
}
export interface FlatList extends ControlBase<
  'flatList',
  'onRefresh' | 'onScroll' | 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onReachEnd' /* no onLoad */
> {
  // `controls` contains exactly one item template: a View whose `style.height` is a `ComplexUnit`
  // above 0. Filling the list replaces the template with the items.
  numColumns?: number; // a whole number above 1
  isHorizontal?: Flag; // if set, the item's width must not be in "%"
  inverted?: Flag;
  filterEnabled?: Flag;
  filterProperty?: string /* the value to search: one key of the item's data */;
  filterPlaceholder?: string;
  contentContainerStyle?: ItemFrame;
}
export interface SectionList extends ControlBase<'sectionList', 'onScroll'> {
  categoryField: string; // key of the item's data; if its value is 0, "", false or null, the item is left out
  noCategoriesTab?: Flag;
  scrollToCategory?: string;
  isHorizontal?: Flag;
  filterEnabled?: Flag;
  filterPlaceholder?: string;
  filterProperty?: string; // the value to search, as a dotted path in the data of the item's first child control
  contentContainerStyle?: ItemFrame;
  listStyles?: {
    tab?: {
      background?: ColorSpec;
      color?: ColorSpec;
      heightTopBar?: Size;
      fontSizeTopBar?: FontSize;
      heightSeparator?: Size;
      fontSizeSeparator?: FontSize;
    };
  };
}
export interface Swiper extends ControlBase<'Swiper', 'onLoad'> {
  currentIndex?: Num; // updated by the swiper; an invalid index shows the first slide
  loop?: Flag;
  autoPlay?: Num /* seconds per slide, off below 0.5; starts again at the end, even without `loop` */;
  showPoints?: Flag;
  showsButtons?: Flag;
  arrowsColor?: ColorSpec;
  containerType?: 'wrapper'; // slides that are containers then use this control's flexDirection
}

// ---------- text, pictures, inputs ----------
export interface Text extends ControlBase<'text', 'onPress' | 'onLoad'> {
  text?: unknown; // converted to text
  numberOfLines?: number; // longer texts end in "…"
  heading?: 1 | 2; // 1 = title of the page, 2 = title of a section
}
export interface Button extends ControlBase<'button', 'onPress' | 'onLongPress' | 'onLoad'> {
  text?: unknown;
  isGuarded?: Flag; // costs money or data, so it ignores taps for a second after the page has changed
}
export interface Icon extends ControlBase<'icon', 'onPress' | 'onLoad'> {
  isGuarded?: Flag; // as in `Button`
  src?: {
    name: string /* Material names with "_", such as "star_border" */;
    family?: string; /* "material" (default), "FontAwesome" or "Feather" */
  };
  badgeText?: unknown; // shown as a badge unless it is empty
}
export interface Image extends ControlBase<'image', 'onLoad' | 'onPress'> {
  sourceType: 'image' | 'lottie' | 'svg'; // required: otherwise the control stays empty
  src?: PictureSource /* a URL for lottie and svg */;
  resizeMode?: ResizeMode;
  fallbackIcon?: string; // shown if there is no picture or it cannot be loaded
}
/** The kind of data that a field asks for. */
export type Purpose =
  | ('name' | 'tel' | 'tel-national' | 'email' | 'username' | 'current-password' | 'new-password')
  | ('one-time-code' | 'cc-name' | 'cc-number' | 'cc-exp' | 'cc-csc' | 'off');

export interface TextInput extends ControlBase<
  'ionitem',
  | 'onLoad'
  | 'onChange' /* masked text | Address */
  | 'onMaskMatched' /* [text] */
  | 'onSubmitEditing'
  | 'onBlur'
  | 'onFocus'
> {
  value?: string | number | Address;
  placeHolder?: string;
  multiline?: Flag;
  blurOnSubmit?: Flag; // the opposite of its name: if set, the field keeps the focus on submit
  inputMask?: string; // 9 = digit, A = letter, S = either, anything else is literal
  keyboardType?:
    | 'default'
    | 'email-address'
    | 'numeric'
    | 'phone-pad'
    | 'number-pad'
    | 'decimal-pad'
    | 'visible-password'
    | 'ascii-capable'
    | 'numbers-and-punctuation'
    | 'url'
    | 'name-phone-pad'
    | 'twitter'
    | 'web-search';
  keyboardReturnKeyType?: string;
  autoComplete?: Purpose; // what phones offer to fill in; also controls capitals and autocorrection
  'secure-text-entry'?: Flag;
  textFieldConfig?: { charMax?: number };
  hasPlaces?: Flag; // shows a box for each of the `charMax` characters
  disabled?: Flag;
  focus?: Flag; // focuses the field once; the renderer resets it
  iconConfig?: { enabled?: Flag; icon?: string | { name: string; family: string } }; // needs style.fontSize and style.color
  style?: ControlStyle & { placeHolderColor?: ColorSpec };
  placesAutocomplete?: Flag; // makes the field an address search; the next three properties are its options
  nearLocation?: { latitude?: Num; longitude?: Num; radius?: Num };
  components?: string /* "country:mx" */;
  types?: string | string[];
}
export interface Address {
  formattedAddress?: string;
  location: { latitude?: number; longitude?: number };
  colony?: string;
  description?: string;
  details?: Record<string, unknown>;
}
export interface DatePicker extends ControlBase<
  'datePicker',
  'onDateChange' /* text; no onLoad */
> {
  modeDate?: 'date' | 'datetime' | 'time';
  dateFormat?: string /* DD MM YYYY HH mm ss a; default: ISO 8601 with offset */;
  value?: string /* default: the current time, which is then stored here */;
  date?: Date /* set by the control */;
}
export interface Graphic extends ControlBase<'graphicView', 'onLoad'> {
  typeGraphic: 'lineChart' | 'barChart' | 'pieChart' | 'progressChart' | 'bezierChart';
  // A list or record. Each entry is a number, a numeric text, or a record that contains its number
  // under the key `propValue` and its label under the key `propLabel`.
  data?: unknown;
  labels?: unknown /* list of texts, takes precedence over propLabel */;
  propValue?: string /* default: "value" */;
  propLabel?: string /* default: "label" */;
  pieColors?: string[]; // one colour per slice, as text such as "#1a2b3c"
  style?: ControlStyle & { colorLines?: ColorSpec };
}

// ---------- map and camera ----------
export interface GoogleMap extends ControlBase<
  'map',
  | 'onLoad'
  | 'onRegionChange' /* MapRegion */
  | 'onRegionChangeComplete' /* {latitude,longitude} */
  | 'onMarkerPressed' /* {markerId,marker} */
> {
  style: { width: Size; height: Size }; // other styles are ignored
  region?: Partial<LatLng> & { isFromCallback?: Flag };
  zoom?: Num /* visible degrees of latitude, 0.001 to 100; default: 0.2 */;
  mapType?: 'standard' | 'satellite' | 'hybrid';
  mapTheme?: 'silver' | 'retro' | 'dark' | 'night' | 'aubergine' | 'default';
  markers?: Record<
    string /* id, without "," */,
    LatLng & {
      title?: string;
      description?: unknown;
      image?: string;
      width?: Num;
      height?: Num;
      rotation?: Num;
      degrees?: Num;
    }
  >;
  centerMarkers?: Flag;
  isDisabled?: Flag;
  showCurrentLocationPointer?: Flag;
  shouldShowCentralIcon?: Flag;
  centralIconURL?: string;
  polygons?: Record<
    string,
    {
      coordinates: LatLng[] | Record<string, LatLng>;
      strokeWidth?: Num;
      strokeColor?: ColorSpec;
      fillColor?: ColorSpec;
    }
  >;
  // One route, or several by id. A route is only drawn once it is complete, because flows set its
  // coordinates one by one, such as `routes.origin.latitude`.
  routes?: Route | Record<string, Route>;
  linearRoutes?: Record<
    string,
    { coordinates: LatLng[] | Record<string, LatLng>; width?: Num; color?: ColorSpec }
  >;
  areas?: Record<
    string,
    {
      center: LatLng;
      radius: Num /* metres */;
      strokeWidth?: Num;
      strokeColor?: ColorSpec;
      fillColor?: ColorSpec;
    }
  >;
}
export interface Camera extends ControlBase<
  'camera',
  | 'onLoad'
  | 'onTakePicture'
  | 'onStartRecord'
  | 'onStopRecord' /* file address */
  | 'onQRCodeRead'
  | 'onBarCodeRead' /* {data, type: 1 QR | 2 other} */
  | 'onPermissionRejected' /* "denied" | "missing": no camera */
> {
  type?: 'back' | 'front';
  style: { width: Size; height: Size }; // required: otherwise the camera has no size
  videoResolutionWidth?: Num;
  videoResolutionHeight?: Num;
  // Flows set one of these flags to start the action, and the renderer then clears the flag.
  // Do not set them on a camera that scans codes.
  takePhoto?: Flag;
  startRecord?: Flag;
  stopRecord?: Flag;
}

// ---------- further controls ----------
export interface Option {
  label: string;
  value: unknown;
}
export interface Switch extends ControlBase<'switch', 'onLoad' | 'onChange' /* boolean */> {
  value?: Flag;
}
export interface Checkbox extends ControlBase<'checkbox', 'onLoad' | 'onChange' /* boolean */> {
  value?: Flag;
  checkColor?: ColorSpec;
}
export interface Radio extends ControlBase<'radio', 'onLoad' | 'onChange' /* value */> {
  items?: Option[];
  value?: unknown;
}
export interface Picker extends ControlBase<
  'Picker',
  'onLoad' | 'onChange' /* value; null = the placeholder */
> {
  items?: Option[];
  value?: unknown;
  placeHolder?: string;
  arrowsEnabled?: Flag;
}
export interface Slider extends ControlBase<'slider', 'onLoad' | 'onChange' /* number */> {
  value?: Num;
  min?: Num;
  max?: Num;
  step?: Num;
  thumbColor?: ColorSpec;
  selectionColor?: ColorSpec;
  blankColor?: ColorSpec;
}
export interface WebView extends ControlBase<
  'webView',
  'onLoad' | 'onNavigationStateChange' /* {url,…} */ | 'onMessage'
> {
  href?: string;
  injectedJavaScript?: string;
}
export interface Calendar extends ControlBase<'calendar', 'onLoad' | 'onDayPress'> {
  isAgenda?: Flag;
  current?: string;
  minDate?: string;
  maxDate?: string;
  markedDates?: Record<string, unknown>;
} // dates as "YYYY-MM-DD"
export interface VideoView extends ControlBase<'videoView', 'onLoad'> {
  videoConfig?: { url?: string };
  javaScriptEnabled?: Flag;
}
export interface Video extends ControlBase<'video', 'onLoad' | 'onVideoLoaded' | 'onError'> {
  videoConfig?: { uri?: string };
  paused?: Flag;
  muted?: Flag;
  play?: Flag;
  showControls?: Flag;
  loopEnabled?: Flag;
  volume?: Num;
}
export interface BannerAd extends ControlBase<'bannerAd', never> {
  size?: 'ADAPTIVE_BANNER' | 'MEDIUM_RECTANGLE' | 'LARGE_BANNER';
}
/** Controls that a definition may contain, but that the app does not draw. */
export type Nothing = ControlBase<'jitsiMeet' | 'a', never>;

export type Control =
  | Container
  | FlatList
  | SectionList
  | Swiper
  | Text
  | Button
  | Icon
  | Image
  | TextInput
  | DatePicker
  | Graphic
  | GoogleMap
  | Camera
  | Switch
  | Checkbox
  | Radio
  | Picker
  | Slider
  | WebView
  | Calendar
  | VideoView
  | Video
  | BannerAd
  | Nothing;
export type ControlRecord = Control | Page | BottomMenuSheet | SideMenu; // everything that `flattedControls` in the store contains

type KeysOf<C> = C extends unknown ? Extract<keyof C, string> : never;
type OwnProperty = Exclude<KeysOf<Control>, 'style'>;
/** A property, or a part of one, that steps can read and change. */
export type ControlProperty =
  | OwnProperty
  | `${OwnProperty}.${string}`
  | `style.${keyof ControlStyle}`
  | `style.${keyof ControlStyle}.value`;
/** A property that a flow can set in each item when it fills a list. */
export type ItemProperty = OwnProperty | `style|${keyof ControlStyle}`;
