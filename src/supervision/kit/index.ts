export * from './cards';
export * from './dialogs';
export * from './look';
export * from './screens';
export * from './texts';
