export { buttonRole as keyedButton } from './buttonRole';
