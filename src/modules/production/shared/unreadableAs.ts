import { refusal } from '#/core/http/CallFailed';
import { UnreadableJson } from '#/records/codec';

/** Gives an empty or unreadable answer its own notice: `loadTask(id).catch(unreadableAs('加载任务详情失败'))`. */
export const unreadableAs = (message: string) => (error: unknown) => {
  throw error instanceof UnreadableJson ? refusal(message) : error;
};
