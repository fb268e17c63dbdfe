// In one piece: what two pieces share would be loaded by every shopper.
export { Gallery } from './ControlImageViewer/Gallery';
export { DeviceSlider } from './ControlSlider/DeviceSlider';
