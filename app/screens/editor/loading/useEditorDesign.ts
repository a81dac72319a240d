import { useCallback, useEffect, useRef, useState } from 'react';
import { useIsLate } from '../../../common/useIsLate';
import { whenIdle } from '../../../helpers/whenIdle';
import type { EditorParams } from '../../../navigation/RouteParams';
import { appState } from '../../../platform/appState';
import { useDispatch, useSelector } from '../../../state/hooks';
import { loadDesign, refreshOpenDesign } from './loadDesign';

type Status = 'loading' | 'ready' | 'failed';

/**
 * Loads the design that the screen was opened for, and again on demand. What takes too long counts as
 * failed until it comes after all.
 */
export function useEditorDesign(params: EditorParams) {
  const dispatch = useDispatch();
  const [status, setStatus] = useState<Status>('loading');
  const hasPages = useSelector(({ designStructure }) => designStructure.pages.length > 0);
  const latest = useRef(0);
  const [round, setRound] = useState(0);
  const asked = useRef({ params, isChange: false });

  const retry = useCallback(async () => {
    latest.current += 1;
    const own = latest.current;
    setRound(own);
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
    // The screen is seen before.
    const callOff = whenIdle(retry);
    return () => {
      callOff();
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

  // A template that the way here began to load may still be under way.
  const isWaiting = status === 'loading' || (status === 'ready' && !hasPages);
  const isLate = useIsLate(isWaiting ? String(round) : null);
  const waiting = isLate ? 'failed' : 'loading';
  return { status: isWaiting ? waiting : status, retry, reload } as const;
}
