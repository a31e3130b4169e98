import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { showDateTime } from '#/core/format/dates';
import { unlessDone } from '#/core/http/CallFailed';
import { showError } from '#/core/http/handleError';
import { sendOnce } from '#/core/http/sendOnce';
import { type TokenScope, XHttp } from '#/core/http/XHttp';
import { toast } from '#/core/notices';
import { useStore } from '#/core/Store';
import { useAccount } from '#/core/session/AccountManager';
import { useLeaveQuestion } from '#/kit/form/useLeaveQuestion';
import { PagedList, type RowQuery } from '#/kit/list/PagedList';
import { ListFoot } from '#/kit/list/Rows';
import { reasonOf } from '#/kit/load/Loaded';
import { OldContentBar, TryAgain } from '#/kit/load/TryAgain';
import { required } from '#/records/codec';
import { type CommentItem, CommentListResponseModel } from '#/records/comments';
import type { UserInfoResponseModel } from '#/records/userInfo';
import { IconButton } from '#/ui/buttons/IconButton';
import { useTap } from '#/ui/gestures/useTap';
import { SendIcon } from '#/ui/icons';
import { atMost, lengthOf, typing } from '#/ui/inputs/typing';
import { Empty } from '#/ui/page/Empty';
import { Spinner } from '#/ui/page/Spinner';

export type CommentType = 'visitRecord' | 'followUpLog';

const MAX_COMMENT_CHARS = 500;

interface RecordCommentWidgetProps {
  commentType: CommentType;
  recordId: string;
  /** The token of the organisation that the record belongs to. */
  scope?: TokenScope;
  /** The user's record in that organisation. */
  user?: UserInfoResponseModel;
  /** Called once, when the first comments are loaded. */
  onFirstLoaded?(): void;
}

/** The comments on a record, shown as a chat. The newest is at the foot, above the field for a new comment. */
export function RecordCommentWidget({
  commentType,
  recordId,
  scope,
  user: userInScope,
  onFirstLoaded,
}: RecordCommentWidgetProps) {
  const path = `/api/${commentType.toLowerCase()}`;
  const record = { [`${commentType}Id`]: recordId };
  const { userInfo } = useAccount();
  const user = (userInScope ?? userInfo)?.userDto;

  const load = useEffectEvent(async ({ skip, size, signal }: RowQuery<{}>) => {
    const body = { ...record, maxResultCount: size, skipCount: skip };
    const as = required(CommentListResponseModel);
    const { items, totalCount } = await XHttp.postJson(`${path}/get-comment-list`, body, {
      as,
      scope,
      signal,
    });
    const isLast = items.length < size;
    return { items, totalCount: isLast ? skip + items.length : (totalCount ?? Number.POSITIVE_INFINITY) };
  });
  const [list] = useState(
    () =>
      new PagedList<CommentItem>({
        load: query => load(query),
        keyOf: ({ id, sendTime, content }) => id ?? `${sendTime} ${content}`,
        pageSize: 20,
        endsBy: 'total',
        filter: {},
        onError: showError,
      }),
  );
  const { isLoaded } = useStore(list);
  const tellLoaded = useEffectEvent(() => onFirstLoaded?.());
  useEffect(() => {
    void list.refresh();
    return list.stop;
  }, [list]);
  useEffect(() => {
    if (isLoaded) tellLoaded();
  }, [isLoaded]);

  /** The tries to send the same text. */
  const tries = useRef({ text: '', mayBeSaved: false });
  async function send(text: string) {
    const content = text.trim();
    if (!content) return toast('请输入评论内容');
    if (lengthOf(content) > MAX_COMMENT_CHARS) return toast(`评论内容不能超过${MAX_COMMENT_CHARS}字`);
    if (!user?.id || !user.name) return toast('用户信息获取失败');
    const comment = { ...record, creatorType: 0, content, senderId: user.id, senderName: user.name };
    const create = () => XHttp.postJson(`${path}/create-comment`, comment, { scope });
    if (tries.current.text !== content) tries.current = { text: content, mayBeSaved: false };
    const { rows: before, isLoaded } = list.state;
    // The answer may be lost, but not the comment.
    const isSaved = async () => {
      await list.reread();
      const added = list.state.rows.filter(row => !before.some(({ id }) => id === row.id));
      return isLoaded && added.some(row => row.senderId === user.id && row.content === content);
    };
    await sendOnce(create, tries.current).catch(unlessDone(isSaved));
    toast('评论发送成功');
    void list.refresh({ quiet: true });
    return 'sent';
  }

  return (
    <div className="flex min-h-0 flex-1 flex-col">
      <Thread list={list} userId={user?.id} />
      <NewComment onSend={send} />
    </div>
  );
}

function Thread({ list, userId }: { list: PagedList<CommentItem>; userId: string | null | undefined }) {
  const { rows, loading, failed, error, isLoaded } = useStore(list);
  const scroller = useRef<HTMLDivElement>(null);

  // After the user has sent a comment, scroll to the newest one.
  useEffect(() => {
    if (loading === 'refresh') scroller.current?.scrollTo({ top: 0 });
  }, [loading]);

  if (!isLoaded && !failed) return <Spinner />;
  if (!rows.length) {
    return (
      <div className="flex-1 overflow-y-auto">
        {failed ? <TryAgain text={reasonOf(error)} onRetry={list.retry} /> : <Empty text="暂无评论" />}
      </div>
    );
  }
  return (
    <>
      {failed && failed !== 'more' && <OldContentBar onRetry={list.retry} />}
      <div
        ref={scroller}
        className="flex flex-1 flex-col-reverse gap-16 overflow-y-auto overscroll-contain p-15"
      >
        {rows.map((comment, index) => (
          <Comment key={comment.id ?? index} comment={comment} isOwn={comment.senderId === userId} />
        ))}
        <ListFoot list={list} scroller={scroller} />
      </div>
    </>
  );
}

function Comment({ comment, isOwn }: { comment: CommentItem; isOwn: boolean }) {
  const { senderName, sendTime, content } = comment;
  const bubble = 'w-fit max-w-250 select-text whitespace-pre-wrap break-words rounded-8 px-12 py-8';
  if (isOwn) {
    return (
      <div className="flex flex-col items-end gap-4">
        <time className="text-12 text-faint">{showDateTime(sendTime)}</time>
        <p className={`${bubble} bg-brand-deep text-white`}>{content}</p>
      </div>
    );
  }
  return (
    <div className="flex gap-8">
      <span className="grid size-36 shrink-0 place-items-center rounded-full bg-brand text-16 text-white">
        {[...(senderName ?? '')][0] ?? '?'}
      </span>
      <div className="flex flex-col gap-4">
        <div className="flex gap-8 text-12 text-faint">
          {senderName}
          <time>{showDateTime(sendTime)}</time>
        </div>
        <p className={`${bubble} bg-card`}>{content}</p>
      </div>
    </div>
  );
}

/** What is typed stays until it has been sent. */
function NewComment({ onSend }: { onSend(text: string): Promise<'sent' | void> }) {
  const [text, setText] = useState('');
  const field = useRef<HTMLTextAreaElement>(null);
  const wordEnds = useRef<Promise<void>>(undefined);
  const { isBusy, tap } = useTap(async () => {
    if ((await onSend(text)) !== 'sent') return;
    if (field.current?.value === text) field.current.blur(); // closes the keyboard
    // What was typed meanwhile is the next comment. Changing the field during a Chinese word would leave its letters there.
    await wordEnds.current;
    setText(typed => (typed.startsWith(text) ? typed.slice(text.length) : typed));
  });
  useLeaveQuestion(text.trim() !== '', { isSending: isBusy });
  return (
    <footer className="flex items-end gap-10 bg-card px-15 pt-10 pb-[calc(10px+env(safe-area-inset-bottom))]">
      <div className="min-w-0 flex-1 rounded-12 bg-page px-14 pt-8 pb-2">
        <div className="max-h-100 overflow-y-auto">
          <div className="grid grid-cols-1">
            {/* An invisible copy gives the field its height. */}
            <span className="invisible whitespace-pre-wrap break-words [grid-area:1/1]">{text} </span>
            <textarea
              ref={field}
              aria-label="评论"
              className="resize-none overflow-hidden [grid-area:1/1]"
              placeholder="请输入评论内容..."
              rows={1}
              value={text}
              onCompositionStart={({ currentTarget }) => {
                wordEnds.current = new Promise(done =>
                  currentTarget.addEventListener('compositionend', () => setTimeout(done), { once: true }),
                );
              }}
              {...typing(setText, atMost(MAX_COMMENT_CHARS))}
            />
          </div>
        </div>
        <div className="text-right text-11 text-faint" onClick={() => field.current?.focus()}>
          {lengthOf(text)}/{MAX_COMMENT_CHARS}
        </div>
      </div>
      <IconButton
        label="发送"
        className="rounded-full bg-brand text-white shadow-button disabled:shadow-none"
        disabled={!text || isBusy}
        onClick={tap}
      >
        <SendIcon className="size-22" />
      </IconButton>
    </footer>
  );
}
