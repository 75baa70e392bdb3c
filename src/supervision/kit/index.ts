export * from './buttons';
export * from './cards';
export * from './dialogs';
export * from './look';
export * from './MovableImage';
export * from './pages';
export * from './screens';
export * from './texts';
