import { createElement, type ComponentType } from 'react';

import { rendererByTag, type RenderControl } from '@/renderer/control/rendererByTag';
import { PageRenderer } from '@/renderer/page/PageRenderer';
import { ControlTag } from '@/shell/appState/controlTag';

import { CameraViewRenderer } from './camera/CameraViewRenderer';
import { ContainerRenderer } from './container/ContainerRenderer';
import { DatePickerRender } from './datePicker/DatePickerRender';
import { FlatListRenderer } from './flatList/FlatListRenderer';
import { GraphicRenderer } from './graphic/GraphicRenderer';
import { ImageRenderer } from './image/ImageRenderer';
import { MapRenderer } from './map/MapRenderer';
import { BottomMenuSheetRenderer } from './menus/BottomMenuSheetRenderer';
import { SideMenuRenderer } from './menus/SideMenuRenderer';
import { SectionListRenderer } from './sectionList/SectionListRenderer';
import { BannerAdRenderer } from './simple/BannerAdRenderer';
import { ButtonRenderer } from './simple/ButtonRenderer';
import { CalendarRenderer } from './simple/CalendarRenderer';
import { CheckboxRender } from './simple/CheckboxRender';
import { IconRenderer } from './simple/IconRenderer';
import { PickerRenderer } from './simple/PickerRenderer';
import { RadioButtonRender } from './simple/RadioButtonRender';
import { SliderRenderer } from './simple/SliderRenderer';
import { SwitchRenderer } from './simple/SwitchRenderer';
import { TextAreaRenderer } from './simple/TextAreaRenderer';
import { VideoViewRender as VideoRender } from './simple/Video';
import { VideoViewRender } from './simple/VideoView';
import { WebViewRenderer } from './simple/WebViewRenderer';
import { SwiperRender } from './swiper/SwiperRender';
import { TextInputRenderer } from './textInput/TextInputRenderer';

/** Each renderer receives its control under a property of its own. */
function draw<Property extends string, Control>(
  Renderer: ComponentType<Record<Property, Control>>,
  property: Property,
): RenderControl {
  return function drawControl(control) {
    return createElement(Renderer, { [property]: control } as Record<Property, Control>);
  };
}

const renderers: [ControlTag, RenderControl][] = [
  [ControlTag.page, draw(PageRenderer, 'page')],
  [ControlTag.View, draw(ContainerRenderer, 'container')],
  [ControlTag.topNavBar, draw(ContainerRenderer, 'container')],
  [ControlTag.text, draw(TextAreaRenderer, 'textControl')],
  [ControlTag.button, draw(ButtonRenderer, 'button')],
  [ControlTag.icon, draw(IconRenderer, 'icon')],
  [ControlTag.image, draw(ImageRenderer, 'image')],
  [ControlTag.graphicView, draw(GraphicRenderer, 'graphicControl')],
  [ControlTag.ionitem, draw(TextInputRenderer, 'inputControl')],
  [ControlTag.datePicker, draw(DatePickerRender, 'dateControl')],
  [ControlTag.flatList, draw(FlatListRenderer, 'flatListControl')],
  [ControlTag.sectionList, draw(SectionListRenderer, 'listControl')],
  [ControlTag.Swiper, draw(SwiperRender, 'swiperControl')],
  [ControlTag.camera, draw(CameraViewRenderer, 'cameraControl')],
  [ControlTag.map, draw(MapRenderer, 'map')],
  [ControlTag.switch, draw(SwitchRenderer, 'switchControl')],
  [ControlTag.checkbox, draw(CheckboxRender, 'checkbox')],
  [ControlTag.radio, draw(RadioButtonRender, 'radioControl')],
  [ControlTag.Picker, draw(PickerRenderer, 'pickerControl')],
  [ControlTag.slider, draw(SliderRenderer, 'slider')],
  [ControlTag.calendar, draw(CalendarRenderer, 'calendarControl')],
  [ControlTag.webView, draw(WebViewRenderer, 'webViewControl')],
  [ControlTag.videoView, draw(VideoViewRender, 'videoControl')],
  [ControlTag.video, draw(VideoRender, 'videoControl')],
  [ControlTag.bannerAd, draw(BannerAdRenderer, 'bannerControl')],
  [ControlTag.sideMenu, draw(SideMenuRenderer, 'sideMenu')],
  [ControlTag.bottomMenuSheet, draw(BottomMenuSheetRenderer, 'control')],
];

for (const [tag, render] of renderers) rendererByTag.set(tag, render);
