import { Animated } from 'react-native';

import { ControlAnimatedFlatList } from '@/components/atoms/ControlAnimatedFlatList';
import { ControlFlatList } from '@/components/atoms/ControlFlatList';
import { ControlImage } from '@/components/atoms/ControlImage';
import { ControlKeyboardAvoidingView } from '@/components/atoms/ControlKeyboardAvoidingView';
import { ControlLottie } from '@/components/atoms/ControlLottie';
import { ControlModal } from '@/components/atoms/ControlModal';
import { ControlSafeAreaView } from '@/components/atoms/ControlSafeAreaView';
import { ControlScrollView } from '@/components/atoms/ControlScrollView';
import { ControlStatusBar } from '@/components/atoms/ControlStatusBar';
import { ControlTouchableOpacity } from '@/components/atoms/ControlTouchableOpacity';
import { ControlView } from '@/components/atoms/ControlView';

import type { PreviewerContextValue } from './PreviewerContext';
import { PreviewerControlText } from './PreviewerControlText';
import { PreviewerControlTextInput } from './PreviewerControlTextInput';

/** Components for the splash screen and the previewer, an app in which developers try out shops. */
export const previewerComponents: PreviewerContextValue['Render'] = {
  SafeAreaView: ControlSafeAreaView,
  StatusBar: ControlStatusBar,
  Text: PreviewerControlText,
  TouchableOpacity: ControlTouchableOpacity,
  View: ControlView,
  Image: ControlImage,
  ImageBackground: ControlImage,
  Lottie: ControlLottie,
  AnimatedFlatList: ControlAnimatedFlatList,
  ScrollView: ControlScrollView,
  TextInput: PreviewerControlTextInput,
  KeyboardAvoidingView: ControlKeyboardAvoidingView,
  AnimatedView: Animated.View,
  FlatList: ControlFlatList,
  Modal: ControlModal,
  InterstitialAd: () => null,
};
