import { get } from './request';

/** One task that is assigned to the worker, with the screen that opens it. */
export interface MyWorkItem {
  desk: string;
  id: string;
  title?: string;
  due_at?: string | null;
  link?: { screen?: string; params?: Record<string, unknown> };
}

export interface MyWork {
  items: MyWorkItem[];
  generated_at?: string;
  /** The list is limited: there may be more work than it shows. */
  partial?: boolean;
}

export const getMyWork = () => get<MyWork>('/operations/my-work');
