/*
 * Gives the view a live role and, when it lies within an inert child of the body, repeats its news
 * in a region at the end of the body. That region is made on first need and shared by all
 * announcements, so newer words replace older ones.
 */
import { useRef } from 'react';
import { type HostInstance, View } from 'react-native';
import { domElementOf } from '../platform/domElementOf';
import type { AnnouncementProps } from './Announcement';
import { useNews } from './useNews';

/** Outside the app, of which nothing is said behind a dialog. */
let region: HTMLElement | undefined;
/**
 * Shared like the region: newer words cancel the pending clearing, or they would be wiped when the
 * 3000 ms of the older ones end.
 */
let timer: ReturnType<typeof setTimeout> | undefined;
const HEARD_AFTER = 3000;

function sayOutside(words: string, role: string) {
  if (!region) {
    region = document.createElement('div');
    region.style.cssText =
      'position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)';
    document.body.append(region);
  }
  region.setAttribute('role', role);
  region.textContent = words;
  clearTimeout(timer);
  timer = setTimeout(() => region?.replaceChildren(), HEARD_AFTER);
}

export function Announcement({
  words,
  isError = false,
  isStanding = false,
  ...view
}: AnnouncementProps) {
  const box = useRef<HostInstance>(null);
  const role = isError ? 'alert' : 'status';
  useNews(words, isStanding, (news) => {
    // What a screen below another one has to say can wait.
    const silenced = domElementOf(box.current)?.closest('[inert]');
    if (silenced?.parentElement === document.body) sayOutside(news, role);
  });
  return <View ref={box} {...view} role={words || isStanding ? role : undefined} />;
}
