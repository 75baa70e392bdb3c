/** What a worker reads who wants something that needs the network. */
export const NOT_OFFLINE = 'This functionality is currently not available in the offline mode.';
