import { useCallback, useEffect, useRef, useState } from 'react';
import type { EditorParams } from '../../../navigation/RouteParams';
import { useDispatch, useSelector } from '../../../state/hooks';
import { loadDesign } from './loadDesign';

/** Loads the design that the screen was opened for, and again on demand. */
export function useEditorDesign(params: EditorParams) {
  const dispatch = useDispatch();
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed'>('loading');
  const latest = useRef(0);
  const first = useRef(params).current;

  const load = useCallback(
    async (changed: Partial<EditorParams> = {}) => {
      latest.current += 1;
      const own = latest.current;
      setStatus('loading');
      const isLoaded = await dispatch(loadDesign({ ...first, ...changed })).then(
        () => true,
        () => false,
      );
      if (own === latest.current) setStatus(isLoaded ? 'ready' : 'failed');
    },
    [dispatch, first],
  );
  useEffect(() => {
    load();
    return () => {
      latest.current += 1;
    };
  }, [load]);

  const hasPages = useSelector(({ designStructure }) => designStructure.pages.length > 0);
  return { status: status === 'ready' && !hasPages ? 'failed' : status, load } as const;
}
