/** What each section of the tracker is handed. */
export interface SectionProps {
  /** The day that is recorded, "YYYY-MM-DD". */
  day: string;
  isConnected: boolean;
  /** Whether the section's card stands open, and what a press on it does. */
  isExpanded: boolean;
  onPress: () => void;
  /** Changes each time the section shall load its data anew: at each focus, and when the worker asks for all. */
  load: LoadRequest;
}

export interface LoadRequest {
  run: number;
  /** The worker asked for it: lists that are good for the day are fetched all the same. */
  forced: boolean;
}
