export { canKeepFiles, isSavedPath } from './folders'
export { openSaved, type OpenedVideo } from './openSaved'
