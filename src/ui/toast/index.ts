export { showToast, type Toast } from '../../core/toast';
export { ToastHost } from './ToastHost';
