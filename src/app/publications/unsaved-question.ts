/** What a page asks before it is left with something that isn't stored. */
export const unsavedQuestion = { header: '友情提示', message: '您还未保存当前信息，确定离开?', short: true };
