/** Controls that few or no pages of the shop use. They are loaded after the first page. */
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
