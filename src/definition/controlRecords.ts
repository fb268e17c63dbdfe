import type { ControlTag } from '@/shell/appState/controlTag';

// ---------- values ----------
export type Num = number | string; // a number, or a text that getNumberFromUnknown reads ("0.007", "2")
export type Flag = boolean; // read for truth: 0, "", null, absent = off; the text "false" = ON
export type FunctionIds = string[]; // ids of functionRecords, run in order
export interface ComplexUnit {
  unit?: 'px' | '%';
  value: Num;
} // any unit but "%" counts as px
export type Size = ComplexUnit | number | string; // a bare text = its number, else 0: "100%" gives 0, write {unit:"%",value:100}
export type Shade =
  '50' | '100' | '200' | '300' | '400' | '500' | '600' | '700' | '800' | '900' | 'A100' | 'A700';
export type ColorSpec =
  | { type: 'custom'; value: string } // "#1a2b3c", "white", "transparent"; an alpha beside it plays no part
  | {
      type: 'palette';
      value: {
        base: 'primary' | 'secondary' | 'black';
        shade: Shade | number;
        alpha?: number | null;
      };
    };
export type FontSize = Num | ComplexUnit; // number or px = absolute, "%" = share of the definition's fontSize (16 when it has none)
export interface Route {
  origin?: Partial<LatLng>;
  destination?: Partial<LatLng>;
  width?: Num;
  color?: ColorSpec;
}
export interface LatLng {
  latitude: Num;
  longitude: Num;
} // exactly 0, blanks, "+" and exponents make it invalid
export type PictureSource = string | { fileName: string }; // an address | one of the 19 packed pictures
export type ResizeMode = 'cover' | 'contain' | 'stretch' | 'center' | 'repeat';

export interface ControlEvent<T extends string = string> {
  id: string /* "evn_" + 22 */;
  type: T;
  process: FunctionIds;
}

// ---------- style (definition form; useAppAtomStyleFromControlStyle converts it) ----------
export interface ControlStyle {
  width?: Size;
  height?: Size; // 0 = not set
  heightAuto?: Flag; // the height follows the content
  minWidth?: Size;
  maxWidth?: Size;
  minHeight?: Size;
  maxHeight?: Size; // no effect on View, button, image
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
  zIndex?: number; // containers: capped at 10, 0 = none
  flexShrink?: number; // containers only
  shadowOffset?: { width: number; height: number };
  shadowOpacity?: number;
  shadowRadius?: number;
  elevation?: number;
  fontSize?: FontSize;
  fontFamily?: string /* wins over the app's family */;
  fontWeight?: 'normal' | 'bold' | string /* Android: only "bold" is bold */;
  fontStyle?: 'normal' | 'italic';
  textAlign?: 'left' | 'center' | 'right';
  textDecoration?: 'line-through' | 'underline' | 'none' | '';
}

// ---------- common to all controls ----------
export interface ControlBase<Tag extends `${ControlTag}`, Ev extends string> {
  id: string; // unique over ALL pages and menus: version-1 UUID or 22 base-58 characters
  tag: Tag; // exact, capitals included
  controls?: (Control | string)[]; // children in drawing order; write whole records (ids are the newer form)
  style?: ControlStyle;
  events?: ControlEvent<Ev>[];
  isHidden?: Flag; // draws nothing, children included
  isDynamicLoadingEnabled?: Flag; // placeholder until the first modifyDOM or list fill of this control
  label?: string; // read out where no text says what the control is for
  isChosen?: Flag; // of buttons among which the shopper chooses: read out, not seen
  triggeredEvent?: string; // run time only, do not write it in pages
  T?: 1; // newer form: its children then see no parent; do not write it
  name?: Num; // read by flows through iterateChildren (rating stars: "1" to "5")
}

// ---------- page and menus ----------
export interface Page extends ControlBase<
  'page',
  'onLoad' | 'onFirstLoad' /* onBackPress never runs */
> {
  unused?: true; // nothing opens it: the app does without
  initialPage?: Flag; // exactly one page; of several the smallest page id wins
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
  > & { statusBarColor?: ColorSpec }; // nothing else is read
  statusBarHidden?: Flag;
  statusBarStyle?: 'default' | 'light-content' | 'dark-content';
  rotation?: boolean; // true = portrait, false = free, absent = leave as it is
  avoidKeboard?: Flag; // spelt so
  backgroundImage?: string;
  resizeMode?: ResizeMode;
  topNavigationBar?: Container & { tag: 'topNavBar'; active?: Flag };
  bottomMenuSheet?: BottomMenuSheet;
  sideMenu?: Flag; // the app's side menu may open over this page
  drawnFirst?: true; // shown once before it first loads; it must begin without anybody's data
  showsPrices?: true; // loads again in front of a shopper who is back after hours
  label?: string; // read out when the page opens; its first heading when it is left out
}
export interface BottomMenuSheet extends ControlBase<'bottomMenuSheet', never> {
  active?: Flag;
} // not active = never open; runs no events of its own
export interface SideMenu
  extends ControlBase<'sideMenu', never>, Pick<Page, 'statusBarHidden' | 'statusBarStyle'> {
  style: ControlStyle & { width: ComplexUnit; statusBarColor?: ColorSpec };
} // menus.sideMenu; the width must be a record

// ---------- containers and lists ----------
export interface Container extends ControlBase<
  'View' | 'topNavBar',
  | 'onLoad'
  | 'onPress'
  | 'onLongPress'
  | 'onPressOut'
  | 'onScrollBeginDrag'
  | 'onScrollEndDrag' /* number: offset; put both on the wrapper */
> {
  containerType?: 'wrapper' | 'inner'; // wrapper: a row that holds scroll and layout; inner: its only child, holds the content
  foot?: Flag; // stands at the page's lower edge: toasts stay above it
  scroll?: { vertical?: Flag; horizontal?: Flag }; // on the wrapper: scrolls the Views directly inside, never itself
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
  // controls: ONE item template (a View whose style.height is a record with a value > 0); each fill puts the items in its place
  numColumns?: number; // of number type, whole, > 1
  isHorizontal?: Flag; // then the item's width must not be in "%"
  inverted?: Flag;
  filterEnabled?: Flag;
  filterProperty?: string /* one key of the item's data */;
  filterPlaceholder?: string;
  contentContainerStyle?: ItemFrame;
}
export interface SectionList extends ControlBase<'sectionList', 'onScroll'> {
  categoryField: string; // key of the item's data; 0, "", false, null = item left out
  noCategoriesTab?: Flag;
  scrollToCategory?: string;
  isHorizontal?: Flag;
  filterEnabled?: Flag;
  filterPlaceholder?: string;
  filterProperty?: string; // dotted path in the data of the item's FIRST CHILD control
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
  currentIndex?: Num; // written back; outside 0..n-1 shows slide 0
  loop?: Flag;
  autoPlay?: Num /* seconds, < 0.5 = off, always wraps */;
  showPoints?: Flag;
  showsButtons?: Flag;
  arrowsColor?: ColorSpec;
  containerType?: 'wrapper'; // then its flexDirection replaces that of a container slide
}

// ---------- text, pictures, inputs ----------
export interface Text extends ControlBase<'text', 'onPress' | 'onLoad'> {
  text?: unknown; // shown as its text form
  numberOfLines?: number; // longer texts end in "…"
  heading?: 1 | 2; // of the page, or of a part of it
}
export interface Button extends ControlBase<'button', 'onPress' | 'onLongPress' | 'onLoad'> {
  text?: unknown;
} // flows set style.background and style.color
export interface Icon extends ControlBase<'icon', 'onPress' | 'onLoad'> {
  src?: {
    name: string /* "star_border": Material names with "_" */;
    family?: string; /* "material" when absent, "FontAwesome", "Feather" */
  };
  badgeText?: unknown; // badge while not empty
}
export interface Image extends ControlBase<'image', 'onLoad' | 'onPress'> {
  sourceType: 'image' | 'lottie' | 'svg'; // required: without it the frame stays empty
  src?: PictureSource /* lottie, svg: an address */;
  resizeMode?: ResizeMode;
  fallbackIcon?: string; // shows where there is no picture, or it cannot be loaded
}
/** What a field asks for. */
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
  blurOnSubmit?: Flag; // set = KEEPS the focus on submit
  inputMask?: string; // 9 digit, A letter, S either, anything else literal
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
  autoComplete?: Purpose; // what phones offer to fill in; decides about capitals and corrections too
  'secure-text-entry'?: Flag;
  textFieldConfig?: { charMax?: number };
  hasPlaces?: Flag; // one for each of `charMax` signs
  disabled?: Flag;
  focus?: Flag; // focus: one-shot, cleared by the renderer
  iconConfig?: { enabled?: Flag; icon?: string | { name: string; family: string } }; // needs style.fontSize and style.color
  style?: ControlStyle & { placeHolderColor?: ColorSpec };
  placesAutocomplete?: Flag; // address search instead of a plain field; the next line only then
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
  dateFormat?: string /* DD MM YYYY HH mm ss a; absent = ISO 8601 with offset */;
  value?: string /* absent = filled with now at once */;
  date?: Date /* written only */;
}
export interface Graphic extends ControlBase<'graphicView', 'onLoad'> {
  typeGraphic: 'lineChart' | 'barChart' | 'pieChart' | 'progressChart' | 'bezierChart';
  data?: unknown; // list or record of numbers, numeric texts, or records read by propValue and propLabel
  labels?: unknown /* list of texts, wins over propLabel */;
  propValue?: string /* "value" */;
  propLabel?: string /* "label" */;
  pieColors?: string[]; // plain colours, one per slice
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
  style: { width: Size; height: Size }; // nothing else of style is read
  region?: Partial<LatLng> & { isFromCallback?: Flag };
  zoom?: Num /* latitude span, 0.001..100, 0.2 when unreadable */;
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
  // Flows write single coordinates: an entry counts once it is complete
  routes?: Route | Record<string, Route>; // a record that itself has origin or destination is ONE route: the order pages write `routes.origin.latitude`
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
  | 'onPermissionRejected'
> {
  type?: 'back' | 'front';
  style: { width: Size; height: Size }; // without both it has no size
  videoResolutionWidth?: Num;
  videoResolutionHeight?: Num;
  takePhoto?: Flag;
  startRecord?: Flag;
  stopRecord?: Flag; // one-shot; a code event turns photo and video off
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
/** Draws nothing. */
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
export type ControlRecord = Control | Page | BottomMenuSheet | SideMenu; // all that flattedControls holds

type KeysOf<C> = C extends unknown ? Extract<keyof C, string> : never;
type OwnProperty = Exclude<KeysOf<Control>, 'style'>;
/** What steps read and write of a control. */
export type ControlProperty =
  | OwnProperty
  | `${OwnProperty}.${string}`
  | `style.${keyof ControlStyle}`
  | `style.${keyof ControlStyle}.value`;
/** What a list fill writes of the controls in its template. */
export type ItemProperty = OwnProperty | `style|${keyof ControlStyle}`;
