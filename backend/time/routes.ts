import { area } from '../area';

export default area({ TIMESTAMP: ({ now }) => now.format('YYYY-MM-DD HH:mm:ss') });
