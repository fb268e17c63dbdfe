import { createElement, type ComponentType } from 'react';

import { ControlPicker } from '@/components/atoms/ControlPicker';
import { loadWhenDrawn } from '@/components/atoms/loadWhenDrawn';
import { LoadingPlaceholder } from '@/renderer/control/LoadingPlaceholder';
import { rendererByTag, type RenderControl } from '@/renderer/control/rendererByTag';
import { PageRenderer } from '@/renderer/page/PageRenderer';
import { ControlTag } from '@/shell/appState/controlTag';

import { CameraViewRenderer } from './camera/CameraViewRenderer';
import { ContainerRenderer } from './container/ContainerRenderer';
import { FlatListRenderer } from './flatList/FlatListRenderer';
import { ImageRenderer } from './image/ImageRenderer';
import { BottomMenuSheetRenderer } from './menus/BottomMenuSheetRenderer';
import { SideMenuRenderer } from './menus/SideMenuRenderer';
import { ButtonRenderer } from './simple/ButtonRenderer';
import { IconRenderer } from './simple/IconRenderer';
import { PickerRenderer } from './simple/PickerRenderer';
import { SwitchRenderer } from './simple/SwitchRenderer';
import { TextAreaRenderer } from './simple/TextAreaRenderer';
import { WebViewRenderer } from './simple/WebViewRenderer';
import { SwiperRender } from './swiper/SwiperRender';
import { TextInputRenderer } from './textInput/TextInputRenderer';

/** Returns a function that draws a control by passing it to `Renderer` as the prop `property`. */
function draw<Property extends string, Control>(
  Renderer: ComponentType<Record<Property, Control>>,
  property: Property,
  late?: Pick<RenderControl, 'loadFirst'>,
): RenderControl {
  const drawControl = (control: unknown) =>
    createElement(Renderer, { [property]: control } as Record<Property, Control>);
  return Object.assign(drawControl, { loadFirst: late?.loadFirst });
}

type LazyControls = typeof import('./lazyControls');

function drawLazily(name: keyof LazyControls, property: string): RenderControl {
  const Renderer = loadWhenDrawn<Record<string, any>>(
    async () => (await import('@/lazyCode')).lazyControls[name] as ComponentType<any>,
    (props) => createElement(LoadingPlaceholder, { control: props[property] }),
  );
  return draw(Renderer, property, Renderer);
}

/** Excludes card fields and video calls: definitions may contain them, but the app draws none. */
type DrawnTag = Exclude<ControlTag, ControlTag.jitsiMeet | ControlTag.stripeCardField>;

const renderers: Record<DrawnTag, RenderControl> = {
  [ControlTag.page]: draw(PageRenderer, 'page'),
  [ControlTag.View]: draw(ContainerRenderer, 'container'),
  [ControlTag.topNavBar]: draw(ContainerRenderer, 'container'),
  [ControlTag.text]: draw(TextAreaRenderer, 'textControl'),
  [ControlTag.button]: draw(ButtonRenderer, 'button'),
  [ControlTag.icon]: draw(IconRenderer, 'icon'),
  [ControlTag.image]: draw(ImageRenderer, 'image'),
  [ControlTag.graphicView]: drawLazily('GraphicRenderer', 'graphicControl'),
  [ControlTag.ionitem]: draw(TextInputRenderer, 'inputControl'),
  [ControlTag.datePicker]: drawLazily('DatePickerRender', 'dateControl'),
  [ControlTag.flatList]: draw(FlatListRenderer, 'flatListControl'),
  [ControlTag.sectionList]: drawLazily('SectionListRenderer', 'listControl'),
  [ControlTag.Swiper]: draw(SwiperRender, 'swiperControl'),
  [ControlTag.camera]: draw(CameraViewRenderer, 'cameraControl'),
  [ControlTag.map]: drawLazily('MapRenderer', 'map'),
  [ControlTag.switch]: draw(SwitchRenderer, 'switchControl'),
  [ControlTag.checkbox]: drawLazily('CheckboxRender', 'checkbox'),
  [ControlTag.radio]: drawLazily('RadioButtonRender', 'radioControl'),
  [ControlTag.Picker]: draw(PickerRenderer, 'pickerControl', ControlPicker),
  [ControlTag.slider]: drawLazily('SliderRenderer', 'slider'),
  [ControlTag.calendar]: drawLazily('CalendarRenderer', 'calendarControl'),
  [ControlTag.webView]: draw(WebViewRenderer, 'webViewControl'),
  [ControlTag.videoView]: drawLazily('VideoViewRender', 'videoControl'),
  [ControlTag.video]: drawLazily('VideoRender', 'videoControl'),
  [ControlTag.bannerAd]: drawLazily('BannerAdRenderer', 'bannerControl'),
  [ControlTag.sideMenu]: draw(SideMenuRenderer, 'sideMenu'),
  [ControlTag.bottomMenuSheet]: draw(BottomMenuSheetRenderer, 'control'),
};

for (const [tag, render] of Object.entries(renderers)) rendererByTag.set(tag, render);
