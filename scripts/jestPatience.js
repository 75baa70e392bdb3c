const { configure } = require('@testing-library/react-native');

// What a test waits for on a screen may come late on a busy machine; its own time limit ends the waiting.
configure({ asyncUtilTimeout: 30_000 });
