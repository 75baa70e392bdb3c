/** What the browser still grants this page, in bytes. */
export async function freeDiskSpace(): Promise<number> {
  const { quota = Infinity, usage = 0 } = await navigator.storage.estimate();
  return quota - usage;
}
