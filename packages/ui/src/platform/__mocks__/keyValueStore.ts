import { memoryStore } from '../../offline/memoryStore';

const entries = new Map<string, string>();
export const deviceStorage = memoryStore(entries);

afterEach(() => entries.clear());
