import { useEffect } from 'react';
import { CallFailed } from '#/core/http/CallFailed';
import { usePage } from '#/stack';

/** Closes the page if the server has refused its load with a reason. After a network failure the page stays. */
export function useCloseOnRefusal(error: unknown) {
  const { close } = usePage();
  useEffect(() => {
    if (error instanceof CallFailed && error.body != null) close();
  }, [error, close]);
}
