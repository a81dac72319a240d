import { useCallback, useEffect, useRef, useState } from 'react';
import type { EditorParams } from '../../../navigation/RouteParams';
import { appState } from '../../../platform/appState';
import { useDispatch, useSelector } from '../../../state/hooks';
import { loadDesign, refreshOpenDesign } from './loadDesign';

/** A template that the way here began to load may still be under way. */
const PATIENCE = 10_000;

type Status = 'loading' | 'ready' | 'failed';

/** Loads the design that the screen was opened for, and again on demand. */
export function useEditorDesign(params: EditorParams) {
  const dispatch = useDispatch();
  const [status, setStatus] = useState<Status>('loading');
  const hasPages = useSelector(({ designStructure }) => designStructure.pages.length > 0);
  const latest = useRef(0);
  const asked = useRef({ params, isChange: false });

  const retry = useCallback(async () => {
    latest.current += 1;
    const own = latest.current;
    const { params, isChange } = asked.current;
    setStatus('loading');
    const next = await dispatch(loadDesign(params, isChange)).then(
      (): Status => 'ready',
      (): Status => 'failed',
    );
    if (own === latest.current) setStatus(next);
  }, [dispatch]);
  /** Another design in place of this one. */
  const reload = useCallback(
    (changed: Partial<EditorParams>) => {
      asked.current = { params: { ...asked.current.params, ...changed }, isChange: true };
      return retry();
    },
    [retry],
  );
  useEffect(() => {
    retry();
    return () => {
      latest.current += 1;
    };
  }, [retry]);

  // It may have been changed on another phone meanwhile.
  useEffect(
    () =>
      appState.onReturn(() => {
        dispatch(refreshOpenDesign(asked.current.params)).catch(() => {});
      }),
    [dispatch],
  );

  const isEmpty = status === 'ready' && !hasPages;
  useEffect(() => {
    if (!isEmpty) return;
    const timer = setTimeout(() => setStatus('failed'), PATIENCE);
    return () => clearTimeout(timer);
  }, [isEmpty]);

  return { status: isEmpty ? 'loading' : status, retry, reload } as const;
}
