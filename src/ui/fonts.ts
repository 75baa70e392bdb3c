// The phone finds a face by its name among the app's own files, where the build puts them all.
export {};
