/** What a beneficiary's row needs to open the profile with more information from the server. */
export interface ProfileOnPress<Item> {
  item?: Item;
  getMoreInfo?: (item: Item) => void;
  /** Opens the caller's profile view. */
  showProfile?: () => void;
  setProfileDataInModal?: (item: Item) => void;
  /** Records deleted since the list was loaded: they have no profile any more. */
  deletedIds?: unknown[];
  isInternet?: boolean;
}

export function askForProfile<Item>({
  item,
  getMoreInfo,
  showProfile,
  setProfileDataInModal,
  deletedIds = [],
  isInternet = false,
}: ProfileOnPress<Item>): void {
  const id = (item as { id?: unknown } | undefined)?.id;
  if (!getMoreInfo || !item || !isInternet || deletedIds.includes(id)) return;
  showProfile?.();
  setProfileDataInModal?.(item);
  getMoreInfo(item);
}
