/*
 * The files of the open client, with folders as filters, an upload area and actions for each file.
 * FilesTab owns the chosen folder and the two paged reads, of folders and of files; FileList draws
 * the rows and owns the picture viewer and the edit form. After a change, the children call back
 * and the tab reads the list again. File details come from the store, looked up by the ids in the
 * pages.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';
import { FilterChips, joinDetails, Row, Rows } from '#src/clients/drawer/drawerBlocks.tsx';
import { PagedList } from '#src/clients/drawer/PagedList.tsx';
import { readByOffset, usePages } from '#src/clients/drawer/usePages.ts';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Chip } from '#src/design-system/chips/Chip.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { FileTypePicture } from '#src/shared-ui/files/FileTypePicture.tsx';
import { useMayWriteNotes } from './AttachmentDropContext.tsx';
import { FileForm, type Folder, FolderForm } from './fileForms.tsx';
import { FileUpload } from './FileUpload.tsx';
import { fileKindOf } from './noteAttachments.ts';
import { useMayChange } from './NoteCard.tsx';
import { type CustomerNoteAttachments, noteSelectors } from './noteModels.ts';
import { notesApi } from './notesApi.ts';
import { openFile, PictureViewer } from './PictureViewer.tsx';

/**
 * Shared by pictures and file type icons, so that rows line up whichever of the two they show.
 */
const thumbnail = css({
  display: 'grid',
  placeItems: 'center',
  flexShrink: 0,
  width: '500',
  height: '500',
  borderRadius: 'm',
  objectFit: 'cover',
});

export function FilesTab() {
  const customerId = useOpenedClient().client.id;
  const mayWrite = useMayWriteNotes();
  // Needed only for deleting a folder, which takes more than the right to add files: a chosen
  // folder, mayWrite and this permission together.
  const { manageAllNotes } = usePermissions();
  // An empty string stands for all files and is also the key of the first chip. It becomes
  // undefined for the file request and null for an upload, so neither gets an empty id.
  const [folderId, setFolderId] = useState('');
  const [isFolderNew, setFolderNew] = useState(false);
  const known = useSelector(noteSelectors.getCustomerFilesDict);
  // The paging arguments are ignored on purpose of a single read: the folders are fetched from the
  // start each time.
  const folderPages = usePages(
    () => readByOffset(undefined, () => notesApi.readCustomerFolders(customerId)),
    [customerId],
  );
  // Undefined until the folders have arrived. Meanwhile only the chip for all files is shown, and
  // the rows lack their folder names.
  const folders = folderPages.rows ?? [];
  // The chosen folder is a dependency, so another chip starts a new list from its beginning
  // instead of adding pages to the old one.
  const pages = usePages(
    (after) =>
      readByOffset(after, (page) =>
        notesApi.readCustomerFiles(customerId, { ...page, folderId: folderId || undefined }),
      ),
    [customerId, folderId],
  );

  // Serves both a new and a deleted folder. The folders are read again so that the chips match the
  // service, and then the given one is chosen; an empty id leads back to all files.
  function showFolder(id: string) {
    folderPages.reload();
    setFolderId(id);
  }
  const deleteFolder = () =>
    confirmDeletion({
      title: __('Delete this folder?'),
      content: __('Its files will stay on the client’s profile.'),
      // The folder is the one that was chosen when the dialog opened. The view leaves it only
      // after the service has deleted it, so after a failure it stays chosen.
      onDelete: () => notesApi.deleteCustomerFolder(folderId).then(() => showFolder('')),
      done: __('Folder deleted'),
      failed: __('The folder couldn’t be deleted. Please try again.'),
    });

  return (
    <>
      <FilterChips
        label={__('Folders')}
        options={[
          { key: '', title: __('All files') },
          ...folders.map(({ id, name }) => ({ key: id, title: name })),
        ]}
        isChosen={(key) => key === folderId}
        onChoose={setFolderId}
      >
        {mayWrite && (
          <Chip size="s" icon={PlusIcon} iconPosition="left" onAction={() => setFolderNew(true)}>
            {__('New folder')}
          </Chip>
        )}
      </FilterChips>
      {mayWrite && (
        <FileUpload customerId={customerId} folderId={folderId || null} onUploaded={pages.reload} />
      )}
      <PagedList pages={pages} empty={<EmptyState about="documents" isWhole header={__('No files')} />}>
        {(rows) => (
          <FileList
            files={rows.flatMap(({ id }) => known[id] ?? [])}
            folders={folders}
            onChanged={pages.reload}
          />
        )}
      </PagedList>
      {folderId && mayWrite && manageAllNotes && (
        <Button variant="tertiary" css={{ alignSelf: 'flex-start' }} onAction={() => void deleteFolder()}>
          {__('Delete folder')}
        </Button>
      )}
      {isFolderNew && (
        <FolderForm customerId={customerId} onSaved={showFolder} onClose={() => setFolderNew(false)} />
      )}
    </>
  );
}

interface FileListProps {
  files: readonly CustomerNoteAttachments[];
  /**
   * Used to show the folder name in a row and handed on to the edit form.
   */
  folders: readonly Folder[];
  onChanged: () => void;
}

function FileList({ files, folders, onChanged }: FileListProps) {
  const { day } = useBusinessFormats();
  // Gives a function that is asked for each file, since the right to change one can differ from
  // file to file.
  const mayChange = useMayChange();
  // Only the id is kept, so the viewer gets its pictures from the current list. The edit form
  // below instead holds the file as it was when Edit was chosen.
  const [openId, setOpenId] = useState<string>();
  const [edited, setEdited] = useState<CustomerNoteAttachments>();
  // The noteId only selects the warning: a file attached to a note disappears from there too. The
  // request is the same in both cases.
  const remove = ({ id, fileName: name, noteId }: CustomerNoteAttachments) =>
    confirmDeletion({
      title: __('Delete %{name}?', { name }),
      content: noteId
        ? __('It will also be removed from the note it’s attached to.')
        : __('This can’t be undone.'),
      // The list is read again only after a successful deletion. Until then the row stays where it
      // is.
      onDelete: () => notesApi.deleteCustomerFile(id).then(onChanged),
      done: __('File deleted'),
      failed: __('The file couldn’t be deleted. Please try again.'),
    });

  return (
    <>
      <Rows label={__('Files')}>
        {files.map((file) => {
          // A picture without a url gets a type icon in place of a thumbnail, but a click still
          // opens it in the viewer. Other files are opened by their url.
          const { id, fileName, isImage, url } = file;
          const actions = [
            { label: __('Edit'), onAction: () => setEdited(file) },
            { label: __('Delete'), onAction: () => remove(file), isDestructive: true },
          ];
          // The folder name is undefined for a file outside the known folders, so its description
          // has just the date to show.
          return (
            <Row
              key={id}
              qaType="client-file"
              prefix={
                isImage && url ? (
                  <img className={thumbnail} src={url} alt="" loading="lazy" />
                ) : (
                  <span className={thumbnail}>
                    <FileTypePicture fileType={fileKindOf(file.contentType)} />
                  </span>
                )
              }
              title={fileName}
              description={joinDetails(
                day(file.createdAt),
                folders.find((folder) => folder.id === file.folderId)?.name,
              )}
              end={file.visible && <Tag icon={EyeIcon} aria-label={__('Visible to the client')} />}
              menu={mayChange(file) && <ActionsMenu label={fileName} actions={actions} />}
              onAction={() => (isImage ? setOpenId(id) : openFile(url))}
            />
          );
        })}
      </Rows>
      {openId && (
        <PictureViewer
          pictures={files.filter(({ isImage }) => isImage)}
          openId={openId}
          onClose={() => setOpenId(undefined)}
        />
      )}
      {edited && (
        <FileForm file={edited} folders={folders} onSaved={onChanged} onClose={() => setEdited(undefined)} />
      )}
    </>
  );
}
