import type { ComponentType } from 'react';
import { Animated } from 'react-native';

import { ControlAnimatedFlatList } from './ControlAnimatedFlatList';
import { ControlBannerAd } from './ControlBannerAd';
import { ControlCalendar } from './ControlCalendar';
import { ControlCamera } from './ControlCamera';
import { ControlCheckbox } from './ControlCheckbox';
import { ControlDatePicker } from './ControlDatePicker';
import { ControlFlatList } from './ControlFlatList';
import { ControlGooglePlacesAutocomplete } from './ControlGooglePlacesAutocomplete';
import { ControlGraphic } from './ControlGraphic';
import { ControlImage } from './ControlImage';
import { ControlImageViewer } from './ControlImageViewer';
import { ControlKeyboardAvoidingView } from './ControlKeyboardAvoidingView';
import { ControlLottie } from './ControlLottie';
import { ControlMapMarker } from './ControlMap/ControlMapMarker';
import { ControlMapPolyLine } from './ControlMap/ControlMapPolyLine';
import { ControlMapView } from './ControlMap/ControlMapView';
import { ControlMapCircle, ControlMapPolygon } from './ControlMap/DeviceShapes';
import { ControlModal } from './ControlModal';
import { ControlPicker } from './ControlPicker';
import { ControlSafeAreaView } from './ControlSafeAreaView';
import { ControlScrollView } from './ControlScrollView';
import { ControlSectionList } from './ControlSectionList';
import { ControlSkeletonContent } from './ControlSkeletonContent';
import { ControlSlider } from './ControlSlider';
import { ControlStatusBar } from './ControlStatusBar';
import { ControlSwitch } from './ControlSwitch';
import { ControlText } from './ControlText';
import { ControlTextInput } from './ControlTextInput';
import { ControlTouchableOpacity } from './ControlTouchableOpacity';
import { ControlVideo } from './ControlVideo';
import { ControlVideoView } from './ControlVideoView';
import { ControlView } from './ControlView';
import { ControlWebView } from './ControlWebView';
import { InterstitialAd } from './InterstitialAd';
import { RotationLock } from './RotationLock';
import { StripeCardFieldComponent } from './StripeCardField';
import { SvgIcon } from './SvgIcon';
import { SvgImage } from './SvgImage';
import type { RenderKind } from './renderKinds';

const ControlNotFound: ComponentType<any> = () => null;
const JitsiMeet: ComponentType<any> = () => null;

/** The components that pages draw with, by kind. */
export const Render = {
  StripeCardField: StripeCardFieldComponent,
  ControlNotFound,
  View: ControlView,
  KeyboardAvoidingView: ControlKeyboardAvoidingView,
  Text: ControlText,
  ImageBackground: ControlImage,
  TouchableOpacity: ControlTouchableOpacity,
  TextInput: ControlTextInput,
  SvgIcon,
  Switch: ControlSwitch,
  Image: ControlImage,
  SafeAreaView: ControlSafeAreaView,
  FlatList: ControlFlatList,
  PickerView: ControlPicker,
  CameraView: ControlCamera,
  Modal: ControlModal,
  MapView: ControlMapView,
  MapMarker: ControlMapMarker,
  MapPolyLine: ControlMapPolyLine,
  MapPolygon: ControlMapPolygon,
  MapCircle: ControlMapCircle,
  WebView: ControlWebView,
  ScrollView: ControlScrollView,
  Calendar: ControlCalendar,
  Graphic: ControlGraphic,
  DatePicker: ControlDatePicker,
  SectionList: ControlSectionList,
  VideoView: ControlVideoView,
  Video: ControlVideo,
  CheckBox: ControlCheckbox,
  Slider: ControlSlider,
  SvgImage,
  GooglePlacesAutocomplete: ControlGooglePlacesAutocomplete,
  SkeletonContent: ControlSkeletonContent,
  Lottie: ControlLottie,
  StatusBar: ControlStatusBar,
  RotationLock,
  BannerAd: ControlBannerAd,
  AnimatedImage: Animated.Image,
  AnimatedView: Animated.View,
  AnimatedFlatList: ControlAnimatedFlatList,
  JitsiMeet,
  ImageViewer: ControlImageViewer,
  InterstitialAd,
} satisfies Record<RenderKind, unknown>;
