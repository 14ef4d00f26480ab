/**
 * For a service that keeps the host's last answer. A slow answer must not take the place of a newer one, nor undo a
 * change that the host has made since:
 *
 *     const isNewest = this.order.ask();
 *     const answer = await request;
 *     if (isNewest()) this.kept.set(answer);
 *
 * It is for one question asked again and again. Where questions differ, a caller goes on with its own answer, not with
 * what the service keeps by then.
 */
export function answersInOrder() {
  let last = 0;
  let kept = 0;
  return {
    /** To be called before the request. The test is true once at most: for an answer that nothing newer has overtaken. */
    ask(): () => boolean {
      const mine = ++last;
      return () => {
        if (mine <= kept) return false;
        kept = mine;
        return true;
      };
    },
    /** What is kept has just been changed as the host has it now, so that no answer to an earlier question may come in. */
    changed(): void {
      kept = ++last;
    },
  };
}
