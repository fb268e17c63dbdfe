// Code that the first page does not need. It is a single lazy chunk, because code that several
// chunks share would load before the first page.
export { MonthCalendar } from './components/atoms/ControlCalendar/MonthCalendar';
export { DatePick } from './components/atoms/ControlDatePicker/DatePick';
export { Gallery } from './components/atoms/ControlImageViewer/Gallery';
export { PolyLine } from './components/atoms/ControlMap/PolyLine';
export { ControlModal } from './components/atoms/ControlModal/ControlModal';
export { ControlPicker } from './components/atoms/ControlPicker/ControlPicker';
export { DeviceSlider } from './components/atoms/ControlSlider/DeviceSlider';
export { dateText } from './functions/logic/dateText';
export { lazyFunctions } from './processor/lazyFunctions';
export { CameraFullScreenRenderer } from './renderer/controls/camera/CameraFullScreenRenderer';
export * as lazyControls from './renderer/controls/lazyControls';
