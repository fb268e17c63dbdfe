export { buttonRole as textButton } from '../ControlTouchableOpacity/buttonRole';
