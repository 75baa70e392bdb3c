/** A page has no other apps to hand a file to. */
export const openInViewerApp = undefined;
