// A worker's latest alerts, which ones they get, and the device they are pushed to.

import { del, get, path, post, put } from './request';

export interface WorkAlert {
  notification_id: string;
  title: string;
  body: string;
  created_at: string;
  read_at?: string | null;
  /** What the alert is about: an object type of the deep links, and the object's id. */
  target_type?: string | null;
  target_id?: string | null;
}

export interface WorkAlerts {
  /** The latest, at most 100. */
  notifications: WorkAlert[];
  unread: number;
}

export const listWorkAlerts = () => get<WorkAlerts>('/operations/alerts');

export const markWorkAlertRead = (notificationId: string) =>
  post(path`/operations/alerts/${notificationId}/read`, undefined, 'same again');

export interface AlertPreference {
  category: string;
  label: string;
  enabled: boolean;
  /** Can't be switched off. */
  essential: boolean;
}

export const getAlertPreferences = () => get<AlertPreference[]>('/operations/alert-preferences');

/** @param change The code of the switched category to whether it is on. */
export const setAlertPreferences = (change: Record<string, boolean>) =>
  put<AlertPreference[]>('/operations/alert-preferences', change, 'own');

export const registerStaffPushToken = (token: string) =>
  post('/operations/push-token', { token }, 'same again');

export const unregisterStaffPushToken = (token: string) => del('/operations/push-token', { token });
