export { formEventfield } from './details/serverForm';
