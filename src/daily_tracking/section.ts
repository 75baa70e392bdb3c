/** What a worker reads whose phone can't hold what she has entered of the day. */
export const PHONE_IS_FULL = 'Please free space to use this application, you are running out of memory space.';

/** What each section of the tracker is handed. */
export interface SectionProps {
  /** The day that is recorded, "YYYY-MM-DD". */
  day: string;
  /** Whether the section's card stands open, and what a press on it does. */
  isExpanded: boolean;
  onPress: () => void;
  /** The worker has asked for its data anew, and that is on its way. */
  isLoading: boolean;
}

/** Made at each focus, at each change of the network, and when the worker asks for everything anew. */
export interface LoadRequest {
  day: string;
  isConnected: boolean;
  /** The worker asked for it: lists that are good for the day are fetched all the same. */
  forced: boolean;
}
