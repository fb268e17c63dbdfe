/** Controls that few pages of the shop have, or none: they come after the first page. */
export { DatePickerRender } from './datePicker/DatePickerRender';
export { GraphicRenderer } from './graphic/GraphicRenderer';
export { MapRenderer } from './map/MapRenderer';
export { SectionListRenderer } from './sectionList/SectionListRenderer';
export { BannerAdRenderer } from './simple/BannerAdRenderer';
export { CalendarRenderer } from './simple/CalendarRenderer';
export { CheckboxRender } from './simple/CheckboxRender';
export { RadioButtonRender } from './simple/RadioButtonRender';
export { SliderRenderer } from './simple/SliderRenderer';
export { VideoViewRender as VideoRender } from './simple/Video';
export { VideoViewRender } from './simple/VideoView';
